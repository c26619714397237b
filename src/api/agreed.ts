/*
 * Exports server calls under the names that external code uses; the app itself uses the modules' names. Calls missing
 * here have the same name in both. If two calls share a name, all but one have their subject as a suffix, as in
 * `cancelCollect_pedigree`.
 */
export * from './callsForOthers'
export {
  getCourses as getPageClassList,
  getClassroomNews as getPageNewsList,
  getExperts as getPageExpertList,
  getForumPosts as getPageForumtListNoLogin,
  getExpertArticles as getExpertArticleList,
  getForumComments as getAppForumCommentList,
  getCourseWithReactions as getArticleClassData,
  getCourse as getClassData,
  getNewsItemWithReactions as getNewsData,
  getNewsItem as getNewsDetailData,
  getExpertWithReactions as getbreedingExpertInfo,
  getExpert as getbreedingExpertDetail,
  getExpertArticleWithReactions as getbreedingArticleInfo,
  getExpertArticle as getbreedingArticleDetail,
  getForumPostWithReactions as getDiscussLoginDetail,
  getForumPost as getDiscussDetail,
  likeEntry as likeService,
  unlikeEntry as cancelLike,
  collectEntry as collectService,
  uncollectEntry as cancelCollect_classroom,
  commentOnPost as addComment,
  deleteComments as delcomment,
  addForumPost as breedingForum,
  updateForumPost as emitbreedingForum,
  deleteForumPosts as deleteBreedingForum,
  getLikedEntries as getUserLikeList,
  getCollectedEntries as getUserCollectList,
  getOwnComments as getUserCommentList,
  getOwnForumPosts as getUserReleaseList,
  getClassroomMessages as getUserMessageList,
} from './farm/classroomCalls'
export {
  getFarmInputs as getInputProductList,
  addFarmInput as addInputProduct,
  updateFarmInput as putInputProduct,
  deleteFarmInput as deleteInputProduct,
  getFarmInputClasses as getInputProductTypeTree,
} from './farm/farmInputCalls'
export {
  getFarmOverview as getFarmStaticByJyztId,
  getFarmStatistics as getFarmDataStatic,
  getPlots as getPlotListPageByJyztId,
} from './farm/farmPlotCalls'
export {
  getFarmingRecords as getJyztFarmList,
  getFarmingRecord as getJyztFarmingDetail,
  addFarmingRecord as addJyztFarming,
  updateFarmingRecord as putJyztFarming,
  deleteFarmingRecord as deleteJyztFarming,
  getTraceSteps as getPlantStepListById,
  addTraceStep as addFarmingStep,
  getInspections as getJyztSeeList,
  getInspection as getJyztSeeDetail,
  addInspection as addJyztSee,
  updateInspection as putJyztSee,
  deleteInspection as deleteJyztSee,
} from './farm/farmWorkCalls'
export {
  getHarvests as getPlantHarvestList,
  addHarvest as plantHarvest,
  deleteHarvest as deletePlantHarvest,
} from './farm/harvestCalls'
export {
  getPlantings as getPlantRecordList,
  addPlanting as addJyztPlantRecord,
  updatePlanting as putJyztPlantRecord,
  endPlanting as deletePlantRecord,
} from './farm/plantingCalls'
export {
  getTraces as getTraceSourceList,
  getTrace as getTraceSourceInfo,
  updateTrace as putTraceSource,
  getDetections as getDetectionList,
  updateDetection as putDetection,
  toggleDetection as optionDetection,
  getPublicTrace as viewTraceSourceDetail,
} from './farm/traceCalls'
export {
  isItemCollected as isCollect,
  collectItem as addCollect,
  uncollectItem as cancelCollect,
} from './market/collectionCalls'
export {
  getEntityProducts as getProductList,
  getEntityProduct as viewProductInfo,
  addProduct as addProductInfo,
  updateProduct as putProductInfo,
  deleteProduct as deleteProductInfo,
  getProductChoices as getCpListByJyztid,
  getSales as getSalesListByBusinessId,
  getSale as viewSalesDetail,
  addSale as addCpSales,
  updateSale as putCpSales,
  deleteSale as deleteCpSales,
  getOwnBuyingLeads as getBuyingNeed,
  getBuyingLeadsOfClass as getBusinessList,
  addBuyingLead as addBuyingNeed,
  updateBuyingLead as putBuyingNeed,
  deleteBuyingLead as deleteBuyingNeed,
} from './market/entityProductCalls'
export {
  getGoods as selectGoodProduct,
  getProductComments as getJyztCommentList,
  commentOnProduct as addJyztCommentList,
  getDemands as productionNeeds,
  getDemand as getProduceNeedDetail,
} from './market/goodsAndNeedsCalls'
export {
  getMarketLabourPosts as getLabourDataList,
  getMarketLabourPost as getLabourDetail,
  deleteLabourPost as deleteLwgxInfo,
  getCollectedLabourPosts as getCollectLaborList,
  getReceivedApplications as getApplicationList,
  getReceivedApplication as getApplicationDetail,
  countUnreadApplications as getNoReadTotal,
} from './market/labourMarketCalls'
export {
  getOwnLabourPosts as getJyztLaborList,
  getLabourPost as getJyztLaborDetail,
  addLabourPost as addJyztLaborInfo,
  updateLabourPost as putJyztLaborInfo,
  deleteLabourPosts as deleteJyztLaborInfo,
  applyForWork as addLaborApplication,
} from './market/labourPostCalls'
export {
  getMaterialPosts as getJyztWzList,
  addMaterialPost as addJyztWzInfo,
  updateMaterialPost as putWzInfo,
  deleteMaterialPosts as deleteWzInfo,
} from './market/materialPostCalls'
export {
  getHallProducts as getProductList_productMarket,
  getProductClasses as getProductClassify,
  getMarketLeads as getPurchaseList,
  getMarketLead as getPurchase,
  getMatchingProducts as getMatchProductList,
  getCollectedProducts as getCollectProduct,
  getCollectedLeads as getCollectBuyingLead,
} from './market/productMarketCalls'
export {
  getLoans as getJyztDkList,
  addLoan as addJyztDkInfo,
  updateLoan as updateJyztDkInfo,
  deleteLoans as deleteDkInfo,
  getGrants as getBzList,
  addGrant as addBzInfo,
  updateGrant as updateBzInfo,
  deleteGrants as deleteBzInfo,
  getInsurances as getJyztBxList,
  addInsurance as addJyztBxInfo,
  updateInsurance as putBxInfo,
  deleteInsurances as deleteBxInfo,
} from './money/entityFinanceCalls'
export {
  publishFund as postReleaseCreate,
  declareFundNeed as postApplyCreate,
  getOwnFunds as getTFundSocialInfo,
  getFund as getFundInfoDetail,
  getFundMatches as getPageMatchByPush,
  getDeclarableResources as GettResourseList,
  getDeclarableProducts as getProductList_fund,
  getDeclaredResources as getFundApplyProList,
  getDeclaredProducts as getCpListById,
  getEntityOfUser as getJyztDetail,
} from './money/fundCalls'
export {
  getLoanProducts as getLoanProjectList,
  getLoanProduct as getLoanProjectDetail,
  getFinanceBanners as getImages,
  getFinanceNews as getzzbtCollegeNewsList,
  getFinanceArticle as getzzbtCollegeNewsDetail,
  getOwnLoanApplications as getPageByCondition,
  sendLoanSmsCode as sendSms,
  findApplicantAccount as isRegister_ruralFinance,
  applyForLoan as savejrfwsq,
} from './money/ruralFinanceCalls'
export {
  getSubsidyProjects as getsubsidyList,
  getDeclaredSubsidyProjects as getMysubsidyList,
  getAllSubsidyProjects as getmhPageList,
  getDeclarations as gettZzbtBtxmBmxxList,
  getDeclaration as gettZzbtBtxmBmxxDetail,
  sendDeclaration as tZzbtBtxmBmxxDTO,
  getPaidSubsidies as getbmxxByJyztmcAndSfzhmList,
  getRegisterPlots as getDkByYjztmcAndShzdm,
  getApplicantEntity as gettJyglJyzt,
  getPersonalSubsidyFigures as getSubsidyPersonal,
  getRegionalSubsidyFigures as getSubsidyRegion,
  getSubsidyNews as getzzbtCollegeNewsList_subsidy,
  getSubsidyArticle as getzzbtCollegeNewsDetail_subsidy,
} from './money/subsidyCalls'
export {
  requestLogin as loginuser,
  registerAccount as registeruser,
  resetPassword as forgotpassword,
  changePassword as updatePwd,
  findAccount as isRegister,
  sendSmsCodeForCaptcha as sendMsgBrenu,
  getUserLabels as getUserLabelApi,
  saveUserLabels as editUserLabelApi,
  sendCancellationCode as loginOffCode,
  checkCancellationCode as validateVerifyCode,
  deleteAccount as loginOff,
} from './people/accountCalls'
export {
  getEntities as getByXzList,
  getNearbyEntities as showBusinssRangePointer,
  countNearbyEntities as getNearbyBusinessNum,
  getEntityPage as getBusinessInfo,
  getOwnerSummary as getMyBusinessHomepage,
  getEntityHomepage as getBusinessHomepage,
  saveEntityHomepage as editBusinessHomepageInfo,
  saveEntityLogo as editBusinessHead,
  getOwnEntities as getAllMyJyzt,
  getEntityRecord as getMyBusinessinfo,
} from './people/businessEntityCalls'
export {
  readIdentityCard as baiduSfzsb,
  readLicence as baiduYyzzsb,
  readBankCard as baiduYhcard,
  getUserProfile as ASystemUser,
  checkEntityExists as jyztIsRepeat,
  sendCertification as JyztAuthenticationUpload,
  updateEntity as JyztPerson,
  findEntityTags as getBusinessSearchTag,
} from './people/certificationCalls'
export {
  getEntityContact as getContactsAndPhoneById,
  getEntityOverviews as getBusinessExpertList,
} from './people/entityRegisterCalls'
export {
  updateAvatar as updateHeadImg,
  getCurrentUser as currentUserInfo,
  getProfileSummary as getNicknameAndPhoneAndImg,
} from './people/profileCalls'
export {
  getEntityMarks as getBusinessMapIcon,
  getSnapshotMarkers as getMarks,
} from './place/mapMarkCalls'
export {
  getLowerRegions as getNextByCodeList,
  getRegion as getRegionDetailByCode,
  getRegionPath as getChildTreeByCode,
  findRegions as getAllTreeList,
  getRegionCodeOfAddress as getCodeByAddressApi,
  getRegionNames as getAreaObjByCodeList,
} from './place/regionCalls'
export {
  getDictionary as getDictList,
  getDictionary as getDictTreeList,
  getDictionaries as getAllDictList,
  getDictNodes as treelist2,
  getDictionary as getCity,
} from './platform/dictionary'
export {
  getMenuCategories as getSysDicApi,
  getMenuFunctions as getMenuBySysType,
  getAppBanners as getnomgBanner,
} from './platform/homeCalls'
export {
  getArticles as getZixunList,
  getNestedArticle as getJyptXwfbId,
  getPublishedArticle as tJyptXwfbMh,
  getArticles as getJyptXwfb,
  getArticles as tJyptXwfb,
} from './platform/newsCalls'
export {
  getCheckStatistics as getCropsStatistic,
  getWorkload as getWorkLoad,
  getTypeShares as statistic,
  getLargeGrowers as getZzdhDataList,
  submitAudit as sumbitAudit,
} from './survey/cropsCheckAuditCalls'
export {
  getCheckTasks as getTaskAllocation,
  getTaskLimits as getTaskLimit,
  reportPosition as sendNowLocation,
  getCheckPlots as getPlotList,
  getCheckPlot as getDetailByDKBM,
  addCheckPlot as addPlot,
  updateCheckPlots as updatePlotByDKBM,
  deleteCheckPlot as delPlotByDKBM,
  getPlotChanges as getPlotModifyRecord,
  getPlotChange as getPlotModifyRecordDetail,
  getDisputedPlots as getAbnormalPlotList,
  addLocationPhotos as addLocalPhoto,
} from './survey/cropsCheckCalls'
export {
  getCheckNotices as getNoticeList,
  getCheckNotice as getNoticeDetailById,
  sendComplaint as addReport,
  getOwnComplaints as getReportList,
} from './survey/cropsCheckNoticeCalls'
export {
  getCensusRegion as getSanpuCheckArea,
  getSamplePoints as getSanpuCheckList,
  getSamplePoint as getSanpuCheckDetailById,
  addSamplePoint as addSanpuCheck,
  saveSoilSurvey as updateSanpuCheck,
  reviewSamplePoint as auditSanpuPoint,
  getLastSignature as getSanpuSignature,
  getSoilTree as getSanpuCheckLandTreeType,
} from './survey/soilCensusCalls'
export {
  getBidding as getJpglInfo,
  getBiddingRules as getJpRule,
  getRegistrants as getmhJpBmrList1,
  getAllBids as gettJyglJplsNoPageList,
  getBids as gettJyglJplsList,
  getOwnBid as getDqjpjgByLoginUserid,
  placeBid as bidPrice,
  getBiddingResult as getJpResultInfo,
  registerForBidding as bmJpmx,
  getRegistrationFees as getFyInfo,
  savePaymentVouchers as bmfyUpload,
  sendSupplementaryFiles as sendJpglBmApproval,
  getBiddingApplication as getJpSqsData,
  signDeal as tJyglJpgl,
} from './trading/biddingCalls'
export { getCertificate as get_certificate } from './trading/dealCertificateCalls'
export {
  sendLetter as add_letter,
  getLetter as letter_id,
  getPublicLetters as letter_List,
  getOwnLetters as letter_myList,
} from './trading/letterCalls'
export {
  getNotice as tJyglGgxxId,
  getNoticeWithProject as getJszbByid,
  getNotices as tJyglGgxxList,
  findNoticeId as gettJyglGgxxId,
} from './trading/noticeCalls'
export {
  getRegistrationProgress as getAppBmrJpProcess,
  getAttachmentKinds as getFjList,
  getAttachments as getproAttachmentFile,
  addAttachment as proAttachmentFile,
  deleteAttachment as getdeleteById,
  getRegistrationMaterials as getJyglFjByLrf,
} from './trading/registrationCalls'
export {
  getSupplyProjects as gettJyglJyxxTdjyqList,
  getBiddings as gettJyglmhList,
  getHomeTradings as gettdjyqAppOrMhList,
  getOwnBiddings as gettJyglJpglmhMyJpList,
  getOwnSupplyProjects as getXmListByUser,
  getFollowedProjects as tUserCollectList,
} from './trading/tradingListCalls'
export {
  getRegionGroups as selectXZQHS,
  getTradingRegionGroups as selectCqXzqhList,
} from './trading/tradingPortalCalls'
export {
  getTradingProject as gettJyglJyxxTdjyqdetails,
  getProjectPlots as getFlowScope,
  getProjectNotice as getGgxxByJpid,
  getProjectDeals as getInfoByCondition,
  registerForSupply as gongyingbmJpmx,
  followProject as tUserCollect,
  unfollowProject as removeCollect,
} from './trading/tradingProjectCalls'
export {
  getCollectedPedigrees as getMyCollectList,
  isPedigreeCollected as isCollect_pedigree,
  collectPedigree as addCollect_pedigree,
  uncollectPedigree as cancelCollect_pedigree,
} from './village/pedigreeCalls'
export {
  addReturnHomeProject as addReturnInfoApi,
  getOfferedProducts as getProductListApi,
  getOfferedAssets as getResourceListApi,
  getOfferedHelpers as getHumanListApi,
  getRecommendedProducts as getProductRecommendApi,
  getRecommendedHelpers as getHumanRecommendApi,
} from './village/returnHomeCalls'
export {
  getSnapshots as getClapList,
  getHomeSnapshots as selectByNextLevel,
  getSnapshot as getClapDetail,
  getOwnSnapshots as myClapInfo,
  getCollectedSnapshots as myCollectSecond,
  getSnapshotComments as getCommentsByClapId,
  addSnapshot as entry,
  updateSnapshot as updateClapInfo,
  deleteSnapshots as tClapInfoDelete,
  commentOnSnapshot as addComment_snapshot,
  collectSnapshot as tUserCollect_snapshot,
  uncollectSnapshot as cancelCollect_snapshot,
  isSnapshotCollected as isCollected,
} from './village/snapshotCalls'
export {
  getVillageFigures as getVillageDataApi,
  getVillages as getVillageListApi,
  getVillage as getVillageMessageId,
  getVillageAsUser as getVillageInfoByLoginApi,
  getVillageEntities as getBussinessAll,
  getVillageProducts as getVillageProductApi,
  updateVillageBasics as updateVillageBasicInfoIn,
  updateVillagePictures as updateVillageBannerInfoIn,
  mayEditVillage as checkUserHavePermission,
  mayEditVillage as isPermission,
} from './village/villageCalls'
export {
  getVillageCultures as getTravelListApi,
  getVillageCulture as getVillageTravelDetailApi,
  getVillageHomestays as getVillageHomestayListApi,
  getVillagePlans as getVillagePlanPagesApi,
  getVillageAssets as getVillagePropertyListApi,
  createVillageAsset as createVillageProverty,
  updateVillageAsset as updateVillageProverty,
  removeVillageAsset as removeVillageProverty,
  getVillageListings as getVillagePropertyData,
  getVillageCultures as getVillageCultureListApi,
} from './village/villageLayerCalls'
export {
  getVillageCadres as getMembersByVillageIdV2,
  getAllVillageCadres as getMembersByVillageId,
  addVillageCadre as updateMembersInApp,
  checkCadre as checkIsLeaderApi,
  sendVillageLetter as writeMessageForVillage,
  getVillageLetters as getVillageMessageListApi,
  answerVillageLetter as answerVillageMessageApi,
  registerResident as settleVillage,
  updateResident as putPeopleMessage,
  getResident as getPeopleMessage,
  sendResidentSmsCode as getPhoneNumber,
} from './village/villagePeopleCalls'
export {
  getVillageNews as getVillageNewsApi,
  getVillageNewsItem as getVillageNewsDetailApi,
  getVillageNotices as getNoticeId,
  getVillageNotice as getDetailById,
  getVillageSupplies as getProvideAndNeedListApi,
  getVillageSupply as getVillageSupplyDetailApi,
  createVillageSupply as createProvideAndNeedListApi,
  updateVillageSupply as updateProvideAndNeedApi,
  deleteVillageSupply as deleteProvideAndNeedApi,
  getVillageInvestments as getVillageInvestmentPagesApi,
  getVillageInvestment as getVillageInvestmentDetailApi,
  updateVillageInvestment as editVillageInvestment,
  getVillageSupply as getProvideAndNeedDetailApi,
} from './village/villagePostCalls'
export {
  getOwnResources as getmhPageList_villageResource,
  getResource as getTVillageResourseDetail,
  addResource as subimitInputResourse,
  saveResource as getTVillageResourseedit,
  deleteResource as DelteTVillageResourse,
  getResource as getVillagePropertyDetailApi,
} from './village/villageResourceCalls'
