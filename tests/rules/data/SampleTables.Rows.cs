namespace Brassfold.Cinderlot.Tests.Rules.Data;

// This part contains the tables. Each consists of its file name, its header and its rows. An empty line separates two tables, and a
// backslash continues a line.
internal sealed partial class SampleTables
{
    private const string Heroes = """
        CharacterClass.csv
        Key,Type,Skill1,Skill2,ClassWeapon,TalismanAmount,ClassItem,AmountEvasion,Master1,BonusParam1,BonusAmount1,Role
        gunner,Main,shot,,rifle,1,None,0,sniper,None,0,SingleDamage
        sniper,Master,shot,burn,rifle,2,medkit,0,None,Speed,5,SingleDamage

        CharacterAppearance.csv
        Key,Class,Sex,Rarity,Weight,ChanceSpeed,PvPFakeSquadUsage,TavernDropEnabled
        scout,gunner,Female,Common,1,1,true,1
        guest,gunner,Male,Common,1,1,true,1

        CharacterBaseBehaviour.csv
        Class,CellPriority,Skill,ConditionHealth,ConditionAmount,ConditionRole
        gunner,1,shot,0,0,None
        sniper,1,burn,0,0,healers

        CharacterPowerCoeff.csv
        ClassKey,CoeffSpeed
        gunner,1
        sniper,1.5

        CharacterUniParam.csv
        Index,MasterLevelReq,MasterSoftCost,MasterItemAmount
        1,10,100,1
        2,20,200,1

        CharacterRewards.csv
        Key,AppearanceKey,Rarity
        gift_scout,scout,Rare

        SkillList.csv
        Key,EffectMain,EffectSecondary,ActionCost,SkillVFX,SkillIcon,SecondEffectTrigger
        shot,hit,,10,,,Always
        burn,hit,fire,12.5,,,Hitted

        SkillEffects.csv
        Key,TargetType,TargetAmount,TypeEffect,LengthBase,ReleaseTime,PersonalEffectVFX,TypeDamage,ChanceHit,ChanceCrit,\
        WeaponPowerMulti,AmountParam,AmountMulti,AmountBase,LengthParam,LengthMulti,HitChanceMath
        hit,Enemy,One,Dmg_Instant,0,None,,PhysicalDamage,90,5,1,Strength,1,5,None,0,None
        fire,Enemy,One,Dmg_Timed,2,StepEnd,,ThermicalDamage,90,5,1,Technic,1,5,None,0,None
        shield,Self,One,Ward,2,None,,None,100,0,0,None,0,1,None,0,None

        CharacterRarityParam.csv
        CharacterRarity,PointsAmount,PointsPerLevel,HireSoft,HireHard,ReviveCostMulti,ReviveBaseTime,ReviveBonusTime
        Common,100,6,200,10,1,1,1
        Uncommon,100,6,200,10,1,1,1
        Rare,100,6,200,10,1,1,1
        Epic,100,6,200,10,1,1,1
        Legendary,100,6,200,10,1,1,1
        SupaLegendary,100,6,200,10,1,1,1

        CharacterLeveling.csv
        Level,Xp
        1,0

        TavernParams.csv
        Level,AmountMerc,MaxMercLevel,WeightCommon
        1,10,5,1
        2,12,10,1

        TavernContracts.csv
        Key,Rarity,ContentKey,SalvageMoney,ArtKey
        contract,Rare,scouts,0,paper

        TavernContractsContent.csv
        Key,AppearanceKey,Weight
        scouts,scout,0
        scouts,scout,1
        idle,scout,0
        """;

    private const string Monsters = """
        BehaviourPriorityChains.csv
        Key,Role,Priority
        healers,Healer,1

        MonsterClass.csv
        Key,Skill1,Role
        biter,shot,SingleDamage

        MonsterBehaviour.csv
        Class,CellPriority,Skill,ConditionHealth,ConditionAmount,SkillDelayMin,SkillDelayMax,IgnoreBuffRestriction,Priority
        biter,1,shot,0,0,0,0,0,NONE
        biter,2,shot,0,0,0,0,0,healers

        MonsterFinallParam.csv
        Key,Class,Base,Faction,MultiSpeed,BonusHitChance
        rat,biter,small,horde,1,0

        MonsterFinallParam_10k_balance.csv
        Key,Class,Base,Faction,MultiSpeed,BonusHitChance
        rat,biter,tiny,horde,2,0

        MonsterFinallParam_tutorial_ftue_3.csv
        Key,Class,Base,Faction,MultiSpeed,BonusHitChance
        rat,biter,small,horde,1,0

        MonsterBaseParam.csv
        Key,StatSpeed
        small,1

        MonsterBaseParam_10k_balance.csv
        Key,StatSpeed
        tiny,1

        MonsterSquad.csv
        Key,Monster1,Monster2,Monster3,Monster4,Monster5,Boss,FleeChance
        pack,rat,rat,rat,rat,,,0
        court,rat,rat,,,,rat,0
        king,,,,,,rat,0

        MonsterSquad_10k_balance.csv
        Key,Monster1,Boss,FleeChance
        pack,rat,,0
        court,rat,,0
        king,,rat,0

        MonsterSquad_tutorial_ftue_3.csv
        Key,Monster1,Boss,FleeChance
        pack,rat,,0
        court,rat,,0
        king,,rat,0

        MonsterSquadDrop.csv
        SquadKey,DropType,DropKey,DropAmount,DropChance
        pack,Currency,Soft,10,1

        Dungeons.csv
        Key,MonsterThreatLow,CostTravel,CostMovement,EncounterChance,TravelTimeBase,TravelTimeMapTile,Hidden,DungeonLevel
        location_tutorial,2,0,0,0,1,1,0,1

        DungeonMobSquads.csv
        Key,ThreatLevel,KeySquad
        location_tutorial,Low,pack

        DungeonsEquipmentDrop.csv
        Key,DropChanceCommon,UsedMods,UsedEquipment
        location_tutorial,1,,carbine

        DungeonCombatBackgrounds.csv
        LocationKey,BackgoundKey
        location_tutorial,desert
        """;

    private const string Items = """
        EquipmentCommon.csv
        Key,Slot,Type,ResourceSalvageType,ResourceAmount,ReforgeRecipe
        carbine,Weapon,rifle,Scrap,1,reforge

        EquipmentCommonBaseBonuses.csv
        EquipmentKey,EquipmentRarity,BonusType,BonusKey,BonusAmount
        carbine,Common,CharacterStat,FirePower,1
        carbine,Uncommon,CharacterStat,FirePower,2
        carbine,Rare,CharacterStat,FirePower,3
        carbine,Epic,CharacterStat,FirePower,4
        carbine,Legendary,CharacterStat,FirePower,5
        carbine,SupaLegendary,CharacterStat,FirePower,6
        carbine,Epic,Perk,quiet,0
        carbine,Legendary,Perk,quiet,0

        EquipmentAffix.csv
        Id,Key,BonusType,BonusAmount
        1,quick,Speed,1
        2,strong,Strength,1

        EquipmentUniqueKeys.csv
        Key,Slot,Type,Rarity,Power,Perk,ReforgeCostParts,ReforgeCostHard,ResourceSalvageType,ResourceAmount,GraphicsKey,ReforgeRecipe
        old_betsy,Weapon,rifle,Epic,9,,0,0,Scrap,1,betsy,reforge

        EquipmentUniqueStats.csv
        Key,AffixSlot,SlotNumber
        old_betsy,quick,1

        CraftReforgeCost.csv
        Key,Rarity,IngredientType,IngredientKey,IngredientAmount
        reforge,Common,Currency,soft,1
        reforge,Uncommon,Resource,scrap,1
        reforge,Rare,Items,anything,1
        reforge,Epic,Currency,Soft,1
        reforge,Epic,Resource,Parts,1
        reforge,Legendary,Currency,Hard,1
        reforge,SupaLegendary,Currency,Hard,1

        CraftModKeys.csv
        Key,Id,ModType,Rarity
        mod_speed,1,Speed,Common

        CraftModAffixes.csv
        Key,Affix,SlotNumber
        mod_speed,quick,1

        CraftNaniteKeys.csv
        Id,Key,Rarity,Group,ArtKey
        1,nanite,Rare,speed,dust

        CraftNaniteEffects.csv
        Key,StatAffected,Effect
        nanite,Speed,1.5
        nanite,Strength,0.5

        TalismanKeys.csv
        Key,Rarity,ArtKey,TalismanGroup
        duck,Common,duck,DemoDuck

        TalismanUpgradeExp.csv
        Rarity,EquipBaseExperience,TalismanBaseExperience
        Common,1,1
        Uncommon,1,1
        Rare,1,1
        Epic,1,1
        Legendary,1,1
        SupaLegendary,1,1

        TalismanLevels.csv
        Level,ExperienceCommon
        1,0
        2,10

        TalismanBonuses.csv
        TalismanKey,TalismanLevel,BonusType,BonusKey,BonusMinValue,BonusMaxValue,BonusWeight,BonusQuant
        duck,2,CharacterStat,Speed,1,2,1,0.01

        QuestItems.csv
        Key,Rarity,GraphicsKey,Category
        medkit,Common,medkit,Consumables
        pass,Common,pass,None

        BattleAnalyzerCharges.csv
        Key,BonusTime,BuyoutCost
        medkit,1,1

        ChestKeys.csv
        Key,Rarity,Weight,GraphicsKey,AnimationKey,ForcePut
        crate,Common,1,crate,open,0

        ChestContent.csv
        Key,DropType,DropKey,DropAmount,PresentationImportance
        crate,DTable,junk,1,0

        DropTables.csv
        Key,DropType,DropKey,Amount,Weight,PresentationImportance
        junk,Resources,Scrap,5,1,0

        CraftMaterials.csv
        Key,Rarity,Weight,BlacksmithExp,MaterialType
        cloth,Common,1,1,Cloth

        Resources.csv
        Key,Cost,BlacksmithExp
        Scrap,0.1,1

        CraftMech.csv
        Level,AmountExp,BonusType,AmountBonus
        1,0,None,0

        CraftEquipmentDesign.csv
        Key,DrawingType,KeyEquipment,KeyRecipe,ModAmount,ForgeLevel,Rarity
        design_carbine,Equipment,carbine,guns,1,1,Common

        CraftEquipmentRecipes.csv
        RecipeKey,Rarity,IngredientType,IngredientKey,IngredientAmount
        guns,Common,Resource,Scrap,1
        guns,Uncommon,Resource,Scrap,2
        guns,Rare,Resource,Scrap,3
        guns,Epic,Resource,Scrap,4
        guns,Legendary,Resource,Scrap,5

        CraftEquipmentBlueprints.csv
        Key,KeyEquipment,KeyRecipe,Rarity,ModAmount,SalvagePayout,DrawingType
        plan_carbine,carbine,guns,Rare,1,5,Equipment

        CraftItemBlueprint.csv
        Key,ItemKey,ItemRecipe,Rarity,CraftMany,SalvageAmount,ForgeLevel,DrawingType
        plan_mod,mod_speed,mods,Common,0,0,0,Mod

        CraftItemRecipes.csv
        KeyRecipe,IngredientType,IngredientKey,IngredientAmount
        mods,Items,cloth,1

        CraftCarUpgrade.csv
        Key,Level,UpgradeType,UpgradeAmount,WokshopUnlockLevel
        tank,1,Fuel,5,1

        CraftCarUpgradeCost.csv
        UpgradeKey,IngredientType,IngredientKey,IngredientAmount
        tank,Resource,Scrap,1
        """;

    private const string Shop = """
        ShopServices.csv
        ServiceKey,Index,CostAmount,CostKey,CostType
        tavernrefresh,1,5,Soft,Currency

        ShopResources.csv
        Key,OfferBaseWeight,OfferCurrency,OfferCost,Resource,Amount,Rarity
        fuel,1,Soft,10,Fuel,0.2,Common

        BaracksStorage.csv
        Level,UpgradeCost,CapacityFuel,OfferCostModSoft,OfferCostModHard
        1,250,900,1,1

        ShopShopKeeper.csv
        LvL,Experience,BonusType,BonusAmount
        1,0,None,0
        2,50,None,0

        ShopMisc.csv
        Key,OfferBaseWeight,OfferCurrency,OfferCost,ItemType,ItemKey,ItemAmount,Rarity,OfferEnabledAtStart
        medkits,1,Soft,10,QuestItem,medkit,1,Common,1

        ShopCraftMaterials.csv
        Key,OfferBaseWeight,OfferCurrency,OfferCost,ItemType,ItemKey,ItemAmount,Rarity,OfferForgeUnlockLvL
        cloths,1,Soft,10,CraftMaterial,cloth,1,Common,1

        ShopGoldOffers.csv
        Key,OfferBaseWeight,OfferCurrency,OfferCost,ItemKey,ItemAmount,OfferRefreshTime
        gold,1,Hard,10,crate,1,24

        ShopTalismanOffers.csv
        Key,OfferBaseWeight,OfferCurrency,OfferCost,TalismanKey,TalismanLevel,OfferMaxBuyoutAmount,OfferForgeUnlockLvL
        ducks,1,Soft,10,duck,1,0,1

        PromoterShop.csv
        Key,OfferBaseWeight,OfferCurrency,OfferCost,ItemType,ItemKey,ItemAmount,Rarity,LeagueTierUnlock,LeagueTierRemove
        prize,1,VictoryToken,10,Chest,crate,1,Common,top,0

        ShopSpecialOffersKeys.csv
        Key,Content,DailyOffer,DefaultPrice,Discount,ArtSplash,ArtShop,TurnOnEvent,TurnOnEventParam,\
        TimeTillOpen,TimeToLive,OfferPriority,Active,GroupID,GroupType
        today,days,true,1.99
        starter,kit,false,0.99

        ShopSpecialOffersContent.csv
        Key,ItemType,ItemKey,ItemAmount,ItemRarity
        kit,Currency,Soft,1,Common

        ShopSpecialOffersCustomEvents.csv
        Key,Property,Condition,Value
        starter,TavernLevel,More,1
        starter,ABTrack,Equal,new_balance

        ShopOfferDaily.csv
        Key,OfferIndex,MapDifficulty,ContentSlot,ContentType,ContentKey,ContentAmount,ContentRarity
        days,1,1,1,Currency,Soft,1,Common
        days,1,1,2,Currency,Hard,1,Common
        days,1,1,3,Currency,Exp,1,Common
        days,1,1,4,Chest,crate,1,Common
        days,2,1,1,Currency,Soft,1,Common
        hard_days,1,3,1,Currency,Soft,1,Common

        SubscriptionsKeys.csv
        Key,RewardIntervalType,RewardIntervalAmount,RewardIntervalMissPunish,ArtKey
        pass,Daily,1,Lose,pass

        SubscriptionContent.csv
        SubscriptionKey,RewardNumber,RewardType,RewardKey,RewardAmount
        pass,1,Currency,Hard,5

        PromoCodesKeys.csv
        Key,CodePhrase,RewardKey,DateStart,DateEnd
        launch,HELLO,welcome,2030-01-01,2031-01-01

        PromoCodesRewards.csv
        Key,RewardType,RewardKey,RewardAmount
        welcome,Currency,Hard,5
        """;

    private const string Arena = """
        RatingLeague.csv
        Key,StartElo,Priority,MaxRarityAmount,MinRarity,MaxRarity,KFactor,BaseReward,IconKey,MaxPower,\
        BotsMinPower,BotsMaxPower,AverageResist
        rust,1999,2,4,Common,Rare
        coal,0,3,4,Common,Rare

        RatingSuperLeague.csv
        Key,StartValue,KFactor,BaseReward,ShowType,IconKey,Priority,MaxPower
        top,10,16,5,Number,,1,0

        RatingLeaguesChests.csv
        LeagueKey,ChestKey
        rust,crate
        top,crate
        coal,crate

        RatingSeasonRewards.csv
        LeagueKey,ItemType,ItemKey,ItemAmount
        rust,Currency,Soft,1
        rust,Currency,Hard,1
        rust,Currency,Exp,1
        top,Currency,Soft,2
        top,Currency,Hard,2
        top,Currency,Exp,2
        coal,Currency,Soft,1
        coal,Currency,Hard,1
        coal,Currency,Exp,1

        RatingFakeSquadRoles.csv
        SquadKey,Role1,Role2,Role3,Role4
        pair,Healer,Healer,Defender,Defender

        RatingFakeStatDistr.csv
        ClassKey,AmountSpeed
        gunner,1
        sniper,1
        """;

    private const string Town = """
        CarNamePrefixes.csv
        Key
        old

        CarNameSuffixes.csv
        Key
        goat

        BaracksStaff.csv
        Level,WorkerAmount
        1,2
        2,3

        CityBuildingsUpgradeCost.csv
        BuildingKey,BuildingLevel,ItemType,ItemKey,ItemAmount
        Barracks,2,Currency,Soft,1
        Tavern,2,Currency,Soft,1
        Workshop,2,Currency,Soft,1
        Workshop,2,Resource,Scrap,1
        Workshop,3,Currency,Soft,2

        JobsFactions.csv
        FactionKey,FactionMaxLevel,FactionType
        horde,5,Main

        JobsFactionLevelReq.csv
        Level,RespectAmount
        1,0

        JobsFameLevels.csv
        Level,FameReq,MissionPowerReq,MissionBasePointsAmount,DailyMissionsAmount
        1,0,10,5,3

        JobsGlobalList.csv
        Key,MissionDifficulty,ReqRole1,TimeToComplete,MissionWeight
        escort,1.5,Defender,10,1

        JobsFactionJobsList.csv
        Key,Faction,MinFameLevel,MinFactionLevel
        escort,horde,1,1
        retired,horde,-1,1

        JobsRewardItems.csv
        Key,Type,Cost,Weight,Faction,OpenFame,CloseFame,OpenRelationships,MissionDifficulty
        cloth,CraftItem,8,1,Any,1,2,1,1.5
        medkit,QuestItem,1,1,horde,0,9,0,0

        JobRewardSpecial.csv
        Key,Type,Amount,Weight,Faction,OpenFame,CloseFame,OpenRelationships,MissionDifficulty
        crate,Chest,1,1,Any,1,2,1,1

        TutorialStages.csv
        Id,Stage,MessageKey,IconId,Type,SaveRequired
        bar_1,1,hello,,tutorial_bar,true
        map_1,1,drive,,tutorial_map,true

        DefaultTutorials.csv
        Type,Group
        tutorial_bar,bar

        FtueSpecificTutorials.csv
        FtueTrack,Tutorial,TutorialGroup
        tutorial_ftue_new,tutorial_map,map

        TutorialRewards.csv
        Key,ItemType,ItemKey,Amount,Silent
        bar_1,Currency,Soft,1,false

        TutorialStartSquad.csv
        Aperance,Name,StatSpeed
        scout,Ann,10

        TutorialFirstRecruits.csv
        AppearanceKey
        scout
        scout
        scout

        DailyFuel.csv
        DungeonLevel,Difficulty
        1,40

        DailyQuests.csv
        Type,Timer,Difficulty,Reward
        task_hunt,daily,1,10

        DailyHunt.csv
        DungeonLevel,FactionKey
        1,horde

        DailyRewardKeys.csv
        RewardKey,RewardTimer,GraphicsKey,OpenCost
        box,daily,box,10
        box,daily,box,20
        box,daily,box,30
        box,daily,box,40
        safe,daily,safe,50

        DailyRewardDrop.csv
        RewardKey,DropType,DropKey,DropAmount,DungeonLevel
        box,Currency,Soft,10,1
        safe,Currency,Hard,1,1
        box,Currency,Soft,20,2

        ABTesting.csv
        TestingId,TestingGroupId,Weight,FirebaseUserProperty,Active
        tutorial_ftue,tutorial_ftue_new,1,start,true
        tutorial_ftue,tutorial_ftue_old,2,start,true
        tutorial_ftue_2,old_ftue,0,start,false
        tutorial_ftue_2,new_ftue_with_shading,5,start,false
        tutorial_ftue_3,new_tutor_new_balance,1,start,false
        tutorial_ftue_3,default,0,start,false
        ftue_4,default,1,start,false
        ftue_4,test_tutor_new_early_offer,0,start,false
        10k_balance,new_balance,1,balance,true
        10k_balance,default,0,balance,true

        AdvertismentCooldowns.csv
        AdvertismentID,Cooldown,Limit,LimitPeriod
        shop_refresh,10,3,1440
        ad_hospital_revive,0,0,0

        AdvertismentCooldownsGlobal.csv
        GroupID,Period,Count,Cooldown
        few,1440,2,30
        many,1440,4,120
        """;
}
