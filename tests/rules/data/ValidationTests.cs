namespace Brassfold.Cinderlot.Tests.Rules.Data;

/// <summary>Makes one mistake at a time in the sample tables, so that a validation rule that no longer works is noticed.</summary>
public sealed class ValidationTests
{
    [Fact]
    public Task The_sample_tables_pass_all_checks() => new SampleTables().LoadAsync();

    [Theory]
    [InlineData("CharacterClass", 2, "TalismanAmount", "-1", "Class has gunner wrong talisman amount")]
    [InlineData("CharacterClass", 3, "TalismanAmount", "3", "Class has sniper wrong talisman amount")]
    [InlineData("CharacterClass", 3, "TalismanAmount", "0", "Character class gunner have more talisman amount than sniper. ")]
    [InlineData("CharacterClass", 2, "Skill2", "kick", "Skills dont contains kick for hero class gunner. ")]
    [InlineData("CharacterClass", 2, "Master1", "none", "Character class dont contains none for gunner. ")]
    [InlineData("CharacterBaseBehaviour", 2, "Class", "sniper", "No tactic for class 'gunner'. ")]
    [InlineData("CharacterBaseBehaviour", 2, "Class", "cook", "Class 'cook' not found in CharacterClass tabble")]
    [InlineData("CharacterBaseBehaviour", 2, "Skill", "burn", "Class don't have skill 'burn' for CharacterBaseBehaviour. ")]
    [InlineData("CharacterBaseBehaviour", 2, "ConditionRole", "none", "not found role in BehaviourPriorityChains 'none'. ")]
    [InlineData("CharacterPowerCoeff", 3, "ClassKey", "cook", "No power coefs for class sniper in table CharacterPowerCoeff")]
    [InlineData("CharacterRewards", 2, "AppearanceKey", "Scout", "Unknown character appearance in table CharacterRewards")]
    [InlineData("CharacterRarityParam", 4, "CharacterRarity", "None", "CharacterRarityParam has no Rare heroes. ")]
    [InlineData("CharacterUniParam", 3, "Index", "3", "CharacterUniParam wrong order or number of index in row '2'. ")]
    [InlineData("CharacterUniParam", 3, "MasterItemAmount", "", "wrong master item amount, must be more than 0, index '2'. ")]
    [InlineData("SkillList", 3, "SecondEffectTrigger", "9", "SkillList.csv:3, SecondEffectTrigger: 9 is not one of ")]
    [InlineData("SkillEffects", 2, "TypeEffect", "999", "SkillEffects.csv:2, TypeEffect: 999 is not one of ")]
    [InlineData("SkillEffects", 2, "TargetAmount", "99", "SkillEffects.csv:2, TargetAmount: 99 is not one of ")]
    [InlineData("CharacterClass", 3, "Master1", "sniper", "CharacterClass.csv:3, Master: Character class sniper is promoted into itself. ")]
    [InlineData("CharacterClass", 3, "Master1", "gunner", "Character class gunner is promoted into itself. ")]
    [InlineData("SkillList", 3, "EffectMain", "hot", "SkillEffect with key 'hot' not found in tabble. Skill key 'burn'. ")]
    [InlineData("SkillList", 3, "EffectSecondary", "ice", "SkillEffect with key 'ice' not found in tabble. Skill key 'burn'. ")]
    [InlineData("SkillList", 3, "EffectMain", "shield", "burn. 1: shield Self - One. 2: fire Enemy - One. ")]
    [InlineData("SkillList", 3, "EffectSecondary", "shield", "Trigger type 'Hitted', first effect type 'Enemy', second effect type 'Self'")]
    [InlineData("SkillEffects", 3, "LengthBase", "0.5", "Skill effect fire has type Dmg_Timed, lengthBase must be greater than 0. ")]
    [InlineData("SkillEffects", 3, "ReleaseTime", "None", "fire has LengthBase 2, EffectType Dmg_Timed and ReleaseTime None. ")]
    [InlineData("SkillEffects", 3, "TypeEffect", "Debuff", "SkillEffects.csv:3, TypeDamage: No creature has the stat ThermicalDamage. ")]
    [InlineData("SkillEffects", 2, "AmountParam", "StunResist", "SkillEffects.csv:2, AmountParam: No creature has the stat StunResist. ")]
    [InlineData("CharacterClass", 3, "BonusParam1", "StunResist", "BonusParam: No creature has the stat StunResist. ")]
    [InlineData("CraftMech", 2, "BonusType", "PhysicalDamage", "CraftMech.csv:2, BonusType: No creature has the stat PhysicalDamage. ")]
    [InlineData("EquipmentAffix", 3, "BonusType", "StunResist", "EquipmentAffix.csv:3, BonusType: No creature has the stat StunResist. ")]
    [InlineData("EquipmentCommonBaseBonuses", 3, "BonusKey", "StunResist", "3, BonusKey: No creature has the stat StunResist. ")]
    [InlineData("TalismanBonuses", 2, "BonusKey", "StunResist", "TalismanBonuses.csv:2, BonusKey: Unknown stat type StunResist. ")]
    [InlineData("TavernContracts", 2, "Key", "", "Empty Key found")]
    [InlineData("TavernContracts", 2, "Rarity", "None", "None is not valid value for Rarity")]
    [InlineData("TavernContracts", 2, "ContentKey", "", "ContentKey is empty")]
    [InlineData("TavernContracts", 2, "ContentKey", "cooks", "cooks not found in TavernContracts")]
    [InlineData("TavernContracts", 2, "SalvageMoney", "-1", "SalvageSoft must be zero or positive")]
    [InlineData("TavernContracts", 2, "ArtKey", "", "GraphicsKey is empty")]
    [InlineData("TavernContracts", 2, "ContentKey", "idle", "idle gives no recruit, because all its weights are 0. ")]
    [InlineData("TavernParams", 3, "WeightCommon", "0", "A tavern of level 2 has no recruits, because all weights are 0. ")]
    [InlineData("TavernContractsContent", 2, "Key", "", "Empty Key found")]
    [InlineData("TavernContractsContent", 2, "AppearanceKey", "", "AppearanceKey is empty")]
    [InlineData("TavernContractsContent", 2, "AppearanceKey", "cook", "cook not found in CharacterAppearance")]
    [InlineData("TavernContractsContent", 2, "Weight", "-1", "Weight must be zero or positive")]
    [InlineData("MonsterSquad", 3, "Monster2", "", "Wrong monsters count with boss in squad 'court'. You have 1, need 0 or 2. ")]
    [InlineData("MonsterSquad", 2, "Monster5", "rat", "Monster in squad 'pack' more than 4. ")]
    [InlineData("MonsterSquad", 2, "Monster3", "bat", "No one enemy with key bat in Table MonsterFinallParam")]
    [InlineData("MonsterSquad", 4, "Boss", "bat", "No one enemy with key bat in Table MonsterFinallParam")]
    [InlineData("MonsterSquadDrop", 2, "DropKey", "soft", "Unknown Currency: soft in table MonsterSquadDropTable. ")]
    [InlineData("MonsterSquadDrop", 2, "DropType", "15", "No validation on item drop type 15 in table MonsterSquadDropTable. ")]
    [InlineData("MonsterSquadDrop", 2, "DropType", "Resources", "Forbidden drop type Resources, key - Soft in table Monster")]
    [InlineData("MonsterSquadDrop", 2, "DropKey", "Hard", "Squad 'pack' drops Hard, but cars cannot transport this currency. ")]
    [InlineData("MonsterFinallParam", 2, "Class", "", "Class: there is no \"\" in MonsterClass.csv")]
    [InlineData("MonsterFinallParam", 2, "MultiSpeed", "-1", "MultiSpeed: The Speed of a monster cannot be multiplied by -1. ")]
    [InlineData("MonsterBehaviour", 3, "Priority", "Healers", "not found role in BehaviourPriorityChains, value 'Healers'. ")]
    [InlineData("MonsterClass", 2, "Skill1", "burn", "Monster class 'biter' has no skill 'shot', which its behaviour uses. ")]
    [InlineData("MonsterClass", 2, "Skill1", "bite", "Skills don't contains 'bite' for monster class 'biter'. ")]
    [InlineData("DungeonCombatBackgrounds", 2, "LocationKey", "moon", "No one background for location 'location_tutorial'. ")]
    [InlineData("DungeonMobSquads", 2, "KeySquad", "", "DungeonMobSquads.csv:2, KeySquad: there is no \"\" in MonsterSquad.csv")]
    [InlineData("DungeonsEquipmentDrop", 2, "DropChanceCommon", "0", "No equipment can drop at location_tutorial. ")]
    [InlineData("EquipmentCommon", 2, "Type", "", "Type can't be empty")]
    [InlineData("EquipmentCommon", 2, "ReforgeRecipe", "", "Common item `carbine` with reforge recipe `` dont have cost items")]
    [InlineData("EquipmentUniqueKeys", 2, "ReforgeRecipe", "x", "Unique item `old_betsy` with reforge recipe `x` dont have cost items")]
    [InlineData("EquipmentUniqueStats", 2, "AffixSlot", "", "Unique affix with key 'old_betsy' is empty. ")]
    [InlineData("EquipmentCommonBaseBonuses", 2, "BonusKey", "None", "None bonus in table EquipmentCommonBaseBonuses for equipment")]
    [InlineData("EquipmentCommonBaseBonuses", 2, "BonusKey", "speed", "Can't parse Character stat in EquipmentCommonBaseBonuses")]
    [InlineData("EquipmentCommonBaseBonuses", 7, "EquipmentRarity", "None", "for equipment: carbine, and rarity SupaLegendary. ")]
    [InlineData("EquipmentCommonBaseBonuses", 9, "EquipmentRarity", "Epic", "More than 1 perk in table EquipmentCommonBaseBonuses")]
    [InlineData("CraftReforgeCost", 2, "IngredientKey", "Scrap", "CraftReforgeCost: reforge Common has wrong Currency - `Scrap`")]
    [InlineData("CraftReforgeCost", 3, "IngredientKey", "Soft", "CraftReforgeCost: reforge Uncommon has wrong Resource - `Soft`")]
    [InlineData("CraftReforgeCost", 4, "Rarity", "None", "recipe `reforge` dont have cost items for `Rare` rarity")]
    [InlineData("CraftReforgeCost", 4, "Rarity", "Epic", "recipe `reforge` has unnecessary cost items for `Epic` rarity")]
    [InlineData("CraftModAffixes", 2, "Affix", "", "Mod affix with key 'mod_speed' is empty. ")]
    [InlineData("CraftModAffixes", 2, "Key", "mod_luck", "No one affix in mod mod_speed. ")]
    [InlineData("CraftModAffixes", 2, "Affix", "lucky", "No one affix in EquipmentAffix. Key 'lucky'. ")]
    [InlineData("CraftNaniteEffects", 3, "StatAffected", "Speed", "nanite has repeated stat Speed 2")]
    [InlineData("TalismanKeys", 2, "Key", "Duck", "No one bonus for talisman - Duck. ")]
    [InlineData("TalismanBonuses", 2, "TalismanLevel", "2147483647", "Talisman duck has no possible bonus at level 3. ")]
    [InlineData("TalismanBonuses", 2, "BonusWeight", "0", "Talisman duck has no possible bonus at level 2. ")]
    [InlineData("TalismanUpgradeExp", 7, "Rarity", "None", "TalismanUpgradeExp has no SupaLegendary items. ")]
    [InlineData("TalismanLevels", 3, "Level", "1", "Duplicate levels in TalismanLevels. ")]
    [InlineData("TalismanBonuses", 2, "TalismanLevel", "3", "No level in TalismanLevels for talisman bonus duck. ")]
    [InlineData("TalismanBonuses", 2, "BonusQuant", "0", "Wrong BonusQuant 0 on talisman duck. ")]
    [InlineData("TalismanBonuses", 2, "BonusKey", "speed", "Unknown stat type speed. ")]
    [InlineData("TalismanBonuses", 2, "BonusKey", "ChemicalDamageTaken", "Prohibited stat type ChemicalDamageTaken. ")]
    [InlineData("DropTables", 2, "DropType", "DTable", "DTable element in DTable table, key - junk. ")]
    [InlineData("DropTables", 2, "Weight", "", "All weights of junk are 0. ")]
    [InlineData("DropTables", 2, "DropKey", "Tent", "Unknown Resources: Tent in table DropTable. ")]
    [InlineData("ChestContent", 2, "Key", "barrel", "No one drop in chest crate")]
    [InlineData("ChestContent", 2, "DropKey", "gems", "Unknown DTable: gems in table ChestContent. ")]
    [InlineData("ChestKeys", 2, "Weight", "", "Weight must be positive")]
    [InlineData("ChestKeys", 2, "Key", "barrel", "No one chest content for chest barrel. ")]
    [InlineData("CityBuildingsUpgradeCost", 4, "BuildingLevel", "1", "Wrong minimum level 1 for building Workshop")]
    [InlineData("CityBuildingsUpgradeCost", 6, "BuildingLevel", "2", "Wrong row count for Workshop 3 on 2 level")]
    [InlineData("CityBuildingsUpgradeCost", 6, "BuildingLevel", "4", "Wrong row count for Workshop 0 on 3 level")]
    [InlineData("CityBuildingsUpgradeCost", 6, "BuildingLevel", "2147483647", "Wrong row count for Workshop 0 on 3 level")]
    [InlineData("CityBuildingsUpgradeCost", 2, "BuildingLevel", "3", "mismatch in tables BaracksStaff 2 and CityBuildingsUpgradeCost 3. ")]
    [InlineData("CityBuildingsUpgradeCost", 3, "BuildingLevel", "3", "mismatch in tables TavernParams 2 and CityBuildingsUpgradeCost 3. ")]
    [InlineData("CityBuildingsUpgradeCost", 6, "ItemKey", "Sotf", "CityBuildingsUpgradeCost.csv:6, ItemKey: Can't parse value 'Sotf'")]
    [InlineData("BattleAnalyzerCharges", 2, "Key", "chip", "QuestItems doesn't contain key chip for BattleAnalyzerCharges")]
    [InlineData("BattleAnalyzerCharges", 2, "BonusTime", "0", "BattleAnalyzerCharges wrong BonusTime: 0")]
    [InlineData("BattleAnalyzerCharges", 2, "BuyoutCost", "0", "BattleAnalyzerCharges wrong BuyoutCost: 0")]
    [InlineData("ShopGoldOffers", 2, "ItemKey", "barrel", "No one chest with key barrel for table ShopGoldOffers")]
    [InlineData("ShopTalismanOffers", 2, "TalismanKey", "goose", "Talismans not found in TalismanKeys: goose")]
    [InlineData("ShopServices", 2, "Index", "2", "tavernrefresh has step 2 for Soft instead of 1. ")]
    [InlineData("ShopResources", 2, "Resource", "ArenaInterst", "The shop cannot sell ArenaInterst")]
    [InlineData("ShopShopKeeper", 3, "LvL", "3", "Level 3 does not follow 1. ")]
    [InlineData("ShopShopKeeper", 3, "Experience", "0", "Shopkeeper level 2 cannot start at experience 0. ")]
    [InlineData("ShopShopKeeper", 2, "Experience", "10", "Shopkeeper level 1 cannot start at experience 10. ")]
    [InlineData("ShopTalismanOffers", 2, "TalismanLevel", "9", "level is greater than max allowed level for duck")]
    [InlineData("PromoterShop", 2, "ItemType", "Crate", "PromoterShop.csv:2, ItemKey: Crate is not supported in OfferContentFactory")]
    [InlineData("ShopSpecialOffersContent", 2, "ItemKey", "Gems", "Gems currency type is not supported")]
    [InlineData("PromoterShop", 2, "LeagueTierUnlock", "0", "Unknown LeagueTierUnlock: 0 for promoter shop item: prize. ")]
    [InlineData("PromoterShop", 2, "LeagueTierRemove", "gold", "Unknown LeagueTierRemove: gold for promoter shop item: prize. ")]
    [InlineData("ShopSpecialOffersKeys", 3, "DailyOffer", "1", "No one reward in ShopOfferDaily for offer starter")]
    [InlineData("ShopSpecialOffersCustomEvents", 2, "Key", "x", "Special offer with key 'x' not found in ShopSpecialOffersKeys")]
    [InlineData("ShopSpecialOffersCustomEvents", 3, "Condition", "more", "Condition 'more' is not supported")]
    [InlineData("ShopSpecialOffersCustomEvents", 2, "Condition", "3", "Condition '3' is not supported")]
    [InlineData("ShopSpecialOffersCustomEvents", 2, "Property", "Age", "Property 'Age' is not supported")]
    [InlineData("ShopSpecialOffersCustomEvents", 2, "Value", "high", "`high` is not a number")]
    [InlineData("ShopOfferDaily", 2, "ContentSlot", "0", "ShopOfferDaily ContentSlot cannot be 0. ")]
    [InlineData("ShopOfferDaily", 2, "ContentSlot", "5", "ShopOfferDaily ContentSlot cannot be 5. ")]
    [InlineData("ShopOfferDaily", 2, "MapDifficulty", "-1", "ShopOfferDaily wrong map difficulty -1. ")]
    [InlineData("ShopOfferDaily", 6, "OfferIndex", "1", "ShopOfferDaily index 1 and map difficulty 1 more than 4. ")]
    [InlineData("SubscriptionsKeys", 2, "RewardIntervalAmount", "2", "Subscription `pass` dont have reward for reward index `2`")]
    [InlineData("SubscriptionsKeys", 2, "RewardIntervalAmount", "2147483647", "dont have reward for reward index `2`")]
    [InlineData("SubscriptionsKeys", 2, "RewardIntervalType", "Weekly", "Subscription RewardIntervalType `Weekly` in `pass`")]
    [InlineData("SubscriptionContent", 2, "RewardKey", "Gems", "SubscriptionsReward Currency key `Gems`")]
    [InlineData("PromoCodesKeys", 2, "RewardKey", "x", "No one reward with key x in PromoCodesRewards, for promo key launch")]
    [InlineData("PromoCodesRewards", 2, "RewardKey", "Gold", "Unknown Currency: Gold in table PromoCodesRewards. ")]
    [InlineData("RatingLeague", 2, "Priority", "1", "Arena league rust priority equal to top. ")]
    [InlineData("RatingLeague", 2, "MaxRarityAmount", "5", "Arena league rust MaxRarityAmount 5")]
    [InlineData("RatingLeague", 2, "MaxRarityAmount", "-1", "Arena league rust MaxRarityAmount -1")]
    [InlineData("RatingLeague", 2, "MinRarity", "Epic", "Arena league rust MinRarity is above MaxRarity. ")]
    [InlineData("RatingLeague", 2, "StartElo", "2000", "Arena SuperLeagueEloStart 2000 less than start elo for league rust. ")]
    [InlineData("RatingLeaguesChests", 2, "LeagueKey", "top", "League rust don't contain chest reward in RatingLeaguesChests. ")]
    [InlineData("RatingLeaguesChests", 2, "ChestKey", "x", "Tabble ChestKey don't contain key x for tabble RatingLeaguesChests. ")]
    [InlineData("RatingSeasonRewards", 5, "LeagueKey", "rust", "count for league rust. Reward count 4, should be 3. ")]
    [InlineData("RatingSeasonRewards", 5, "LeagueKey", "none", "count for super league top. Reward count 2, should be 3. ")]
    [InlineData("RatingSeasonRewards", 2, "ItemType", "DTable", "Wrong season reward type - DTable. ")]
    [InlineData("RatingSeasonRewards", 2, "ItemType", "Nanite", "Forbidden drop type Nanite, key - Soft in table RatingSeasonRewards. ")]
    [InlineData("RatingSeasonRewards", 2, "ItemKey", "Gold", "Unknown Currency: Gold in table RatingSeasonRewards. ")]
    [InlineData("RatingFakeStatDistr", 3, "ClassKey", "cook", "RatingFakeStatDistr doesn't contain class sniper. ")]
    [InlineData("JobRewardSpecial", 2, "Type", "DTable", "DTable not available in JobRewardSpecial. Key 'crate'. ")]
    [InlineData("JobRewardSpecial", 2, "Key", "barrel", "Unknown Chest: barrel in table JobRewardSpecial. ")]
    [InlineData("JobsRewardItems", 2, "Type", "DTable", "DTable not available in JobsRewardItems. Key 'cloth'. ")]
    [InlineData("JobsRewardItems", 2, "Key", "silk", "Unknown CraftItem: silk in table JobsRewardItems. ")]
    [InlineData("JobsFameLevels", 2, "MissionBasePointsAmount", "", "JobsFameLevels.csv:2, Level: No one reward in JobsRewardItems for")]
    [InlineData("JobsFameLevels", 2, "Level", "2", "JobsFameLevels.csv:2, Level: Level 2 does not follow 0. ")]
    [InlineData("JobsFactionJobsList", 3, "MinFameLevel", "1", "Mission 'retired' : 'horde' not found in JobsGlobalList. ")]
    [InlineData("JobsFactionJobsList", 2, "MinFameLevel", "2", "Mission 'escort' : 'horde' not found fame level 2")]
    [InlineData("JobsFactionJobsList", 2, "MinFactionLevel", "0", "'escort' : 'horde' not found reward item in JobRewardSpecial. ")]
    [InlineData("JobsFactionJobsList", 2, "Faction", "", "Faction: there is no \"\" in JobsFactions.csv")]
    [InlineData("JobsFactionJobsList", 2, "Faction", "nomads", "'escort' : 'nomads' not found rewards items in JobsRewardItems. ")]
    [InlineData("TutorialStages", 2, "Type", "tutorial_hire", "Tutorial tutorial_hire should be specified in one of the tables [Default")]
    [InlineData("TutorialFirstRecruits", 4, "AppearanceKey", "", "Wrong recruits count in TutorialFirstRecruits")]
    [InlineData("TutorialFirstRecruits", 4, "AppearanceKey", "cook", "No one character appearance in CharacterAppearance for table")]
    [InlineData("TutorialRewards", 2, "ItemKey", "Gold", "Unknown Currency: Gold in table TutorialRewardsStuff. ")]
    [InlineData("DailyRewardDrop", 2, "DropType", "DTable", "Forbidden drop type DTable, key - Soft in table DailyRewardDropMap. ")]
    [InlineData("DailyRewardKeys", 2, "RewardKey", "bag", "reward `bag` dont have any rewards")]
    [InlineData("DailyHunt", 2, "DungeonLevel", "2", "DailyHunt has no faction for new players. ")]
    [InlineData("DailyRewardDrop", 3, "DungeonLevel", "2", "safe is empty at dungeon level 1. ")]
    [InlineData("DailyRewardKeys", 2, "RewardTimer", "weekly", "reward `daily` dont have wront rewards count `4`")]
    [InlineData("CraftEquipmentRecipes", 2, "IngredientType", "Items", "Item type Scrap not found in tabbles")]
    [InlineData("Resources", 2, "Key", "Scraps", "Resources has no Scrap, which recipes use. ")]
    [InlineData("CraftItemRecipes", 2, "IngredientKey", "silk", "Item type silk not found in tabbles")]
    [InlineData("CraftMaterials", 2, "BlacksmithExp", "", "CraftMaterials.csv:2, Key: BlacksmithExp must be positive")]
    [InlineData("CraftEquipmentDesign", 2, "KeyEquipment", "", "EquipmentCommon.csv has no row with Key ``")]
    [InlineData("CraftEquipmentBlueprints", 2, "KeyEquipment", "bow", "Equipment not found in EquipmentCommonTable: bow")]
    [InlineData("CraftItemBlueprint", 2, "Key", "", "Empty Key found")]
    [InlineData("CraftItemBlueprint", 2, "ItemKey", "", "ItemKey is empty")]
    [InlineData("CraftItemBlueprint", 2, "ItemKey", "cloth", "cloth not found in CraftModKeyTable")]
    [InlineData("CraftItemBlueprint", 2, "ItemRecipe", "", "RecipeKey is empty")]
    [InlineData("CraftItemBlueprint", 2, "ItemRecipe", "guns", "guns not found in CraftItemRecipesTable")]
    [InlineData("CraftItemBlueprint", 2, "Rarity", "None", "None is not valid value for Rarity")]
    [InlineData("CraftItemBlueprint", 2, "CraftMany", "-1", "CraftMany must be zero or positive")]
    [InlineData("CraftItemBlueprint", 2, "SalvageAmount", "-1", "SalvageSoft must be zero or positive")]
    [InlineData("CraftItemBlueprint", 2, "ForgeLevel", "-1", "ForgeLevel must be zero or positive")]
    [InlineData("CraftItemBlueprint", 2, "DrawingType", "CraftMaterial", "mod_speed not found in StuffCraftMaterial")]
    [InlineData("CraftItemBlueprint", 2, "DrawingType", "UniqueEquipment", "mod_speed not found in StuffEquipUniqueKeys")]
    [InlineData("CraftItemBlueprint", 2, "DrawingType", "QuestItem", "mod_speed not found in StuffQuestItems")]
    [InlineData("CraftItemBlueprint", 2, "DrawingType", "CarUpgrade", "CarUpgrade is not supported")]
    [InlineData("CraftCarUpgrade", 2, "Key", "", "Empty Key found")]
    [InlineData("CraftCarUpgrade", 2, "Key", "trunk", "trunk not found in CraftCarUpgradeCost")]
    [InlineData("CraftCarUpgrade", 2, "Level", "0", "Level must be positive")]
    [InlineData("CraftCarUpgradeCost", 2, "UpgradeKey", "", "Empty UpgradeKey found")]
    [InlineData("CraftCarUpgradeCost", 2, "IngredientKey", "", "IngredientKey is empty")]
    [InlineData("CraftCarUpgradeCost", 2, "IngredientAmount", "0", "IngredientAmount must be positive")]
    public async Task An_invalid_cell_is_reported_as_an_error_of_its_table(
        string table, int line, string column, string value, string finding)
    {
        string report = await Report(new SampleTables().Set($"{table}.csv", line, column, value));

        Assert.Contains(finding, FindingsOf(table, report));
    }

    [Theory]
    [InlineData("EquipmentAffix", 3, "Key", "quick", "More than 1 affix in EquipmentAffix. Key 'quick'. ")]
    [InlineData("MonsterBaseParam_10k_balance", 2, "Key", "big", "MonsterFinallParam_10k_balance.csv:2, Base: there is no \"tiny\" in Mon")]
    [InlineData("MonsterSquad_10k_balance", 2, "Key", "gang", "MonsterSquad_10k_balance.csv:1, Key: pack is missing. ")]
    [InlineData("MonsterFinallParam_tutorial_ftue_3", 2, "Key", "cat", "Monster: MonsterFinallParam_tutorial_ftue_3.csv has no rat. ")]
    [InlineData("Dungeons", 2, "Key", "location_moon", "StuffContainer dont have location object location_moon. ")]
    [InlineData("Dungeons", 2, "DungeonLevel", "2", "No one daily offer for dungeon level 2")]
    [InlineData("JobsRewardItems", 2, "Cost", "9", "not found rewards items")] // the allowed cost is 1.5 times 5 points, rounded to 8
    [InlineData("JobsRewardItems", 2, "OpenFame", "2", "not found rewards items")]
    [InlineData("JobsRewardItems", 2, "CloseFame", "1", "not found rewards items")]
    [InlineData("JobsRewardItems", 2, "OpenRelationships", "2", "not found rewards items")]
    [InlineData("JobsRewardItems", 2, "MissionDifficulty", "1.6", "not found rewards items")]
    public async Task A_cell_that_does_not_match_the_other_tables_is_reported(
        string table, int line, string column, string value, string finding) =>
        Assert.Contains(finding, await Report(new SampleTables().Set($"{table}.csv", line, column, value)));

    [Theory]
    [InlineData("TalismanLevels", "TalismanLevels needs at least one level")]
    [InlineData("RatingLeague", "RatingLeague needs at least one league")]
    [InlineData("BaracksStaff", "Max level mismatch in tables BaracksStaff 0")]
    public async Task A_table_that_must_not_be_empty_is_reported_if_it_has_no_rows(string table, string finding) =>
        Assert.Contains(finding, await Report(new SampleTables().Replace($"{table}.csv", "")));

    [Theory]
    [InlineData(
        "RatingLeague", "Key,StartElo,KFactor,BaseReward,IconKey,Priority,MaxPower,BotsMinPower,BotsMaxPower,AverageResist,MaxRarityAmount,"
        + "MinRarity,MaxRarity\nrust,0,1,1,,2,0,0,0,0,4,Common,Rare",
        "RatingLeague.csv:2, Key: RatingLeague needs a second league below rust. ")]
    [InlineData(
        "RatingFakeSquadRoles", "SquadKey,Role1,Role2,Role3,Role4,Role5\ncrowd,Healer,Healer,Healer,Healer,Healer",
        "RatingFakeSquadRoles.csv:2, Role: Squad crowd has 5 roles, but only 4 can fight. ")]
    public async Task A_table_with_too_few_rows_or_too_many_columns_is_reported(string table, string text, string finding) =>
        Assert.Contains(finding, await Report(new SampleTables().Replace($"{table}.csv", text)));

    [Theory]
    [InlineData(
        "RatingSeasonRewards", "iron,Currency,Soft,1", "LeagueKey: there is no \"iron\" in RatingLeague.csv or RatingSuperLeague.csv")]
    [InlineData("TutorialRewards", "bar_9,Currency,Soft,1,false", "Key: there is no \"bar_9\" in TutorialStages.csv")]
    [InlineData("ChestContent", "barrel,DTable,junk,1,0", "Key: there is no \"barrel\" in ChestKeys.csv")]
    [InlineData("PromoCodesRewards", "welcome,QuestItem,medkit,5000", "RewardAmount: 5,000 medkit is too much. No player needs more than")]
    [InlineData("ChestContent", "crate,Talisman,duck,3,0", "DropAmount: A Talisman ignores the amount: players get one duck, not 3. ")]
    [InlineData(
        "SkillEffects", "numb,Self,One,Buff,2,StepEnd,,None,9,0,0,None,0,1,None,0,None",
        "TypeDamage: numb has the type Buff but no stat, so it has no effect. ")]
    [InlineData(
        "SkillEffects", "poke,Enemy,One,Dmg_Instant,0,None,,None,9,0,0,None,0,1,None,0,None",
        "TypeDamage: poke has no type of damage, so players see the text #effectdmg_none#. ")]
    [InlineData("CraftNaniteEffects", "nanite,None,2", "StatAffected: nanite has no stat, so players see the text #effectdmg_none#. ")]
    [InlineData("ShopMisc", "xp,1,Exp,10,QuestItem,medkit,1,Common,1", "OfferCurrency: The shop never shows xp: its currency must be")]
    [InlineData("ShopGoldOffers", "tin,1,Soft,10,crate,1", "OfferCurrency: The shop never shows tin: its currency must be Hard, not")]
    [InlineData("ShopShopKeeper", "3,90,HardGainIncrease,0.1", "BonusType: HardGainIncrease has no effect: ShopReal.csv defines what")]
    [InlineData("ShopServices", "car_namechange,1,5,Tent,Resource", "CostKey: Players cannot pay this price, because they never have")]
    [InlineData("CraftCarUpgradeCost", "tank,Resource,tent,1", "IngredientKey: Players cannot pay this price, because they never have")]
    [InlineData("CityBuildingsUpgradeCost", "Tavern,2,Resource,Tent,1", "ItemKey: Players cannot pay this price, because they never have")]
    [InlineData("MonsterSquadDrop", "court,Currency,Soft,1,0", "DropChance: court never gives anything: all chances are 0. ")]
    [InlineData("CraftEquipmentDesign", "guns,Equipment,carbine,guns,1,2,Common", "KeyRecipe: guns is also a design. Players who find")]
    [InlineData("DungeonsEquipmentDrop", "cave,0.85,,carbine", "DropChance: The rarities of cave add up to 0.85 instead of 1. ")]
    [InlineData(
        "PromoCodesKeys", "may,MAY,welcome,2026-05-01,2026-05-01",
        "DateEnd: Promo code may ends before it can be used. A date alone means 0:00. ")]
    public async Task A_suspicious_value_causes_a_warning_but_does_not_stop_the_game(string table, string row, string finding)
    {
        SampleTables tables = new SampleTables().Prepend($"{table}.csv", row);
        await tables.LoadAsync();

        Fault fault = Assert.Single(await StuffCatalogue.Create().FindFaultsAsync(tables));
        Assert.True(fault.IsWarning);
        Assert.StartsWith($"{table}.csv:2, {finding}", $"{fault}");
    }

    [Theory]
    [InlineData("SkillList", "EffectMain", "hot", "EffectMain: SkillEffects.csv has no \"hot\", the main effect of 'shot'")]
    [InlineData("SkillList", "EffectMain", "", "EffectMain: SkillEffects.csv has no \"\", the main effect of 'shot'")]
    [InlineData("CharacterAppearance", "Class", "", "Key: CharacterClass.csv has no row with Key ``")]
    [InlineData("CraftEquipmentDesign", "Key", "", "Key: the key is missing. ")]
    [InlineData("CraftNaniteKeys", "Id", "", "Id: 0 must be above 0 and different in each row, because saved items refer to it. ")]
    [InlineData("CraftEquipmentDesign", "KeyRecipe", "", "KeyRecipe: Workshop level 1 unlocks this design, but players cannot craft")]
    [InlineData("CharacterClass", "Role", "None", "Role: gunner has no role, but recruits need one. ")]
    [InlineData("MonsterFinallParam", "Base", "huge", "Base: there is no \"huge\" in MonsterBaseParam.csv")]
    [InlineData("TalismanBonuses", "BonusKey", "speed", "BonusKey: Unknown stat type speed. ")]
    [InlineData("RatingLeague", "Priority", "5", "Priority: Arena league rust priority 5 does not follow 3 of coal. ")]
    [InlineData("CharacterAppearance", "PvPFakeSquadUsage", "ИСТИНА", "PvPFakeSquadUsage: `ИСТИНА` is not true or false")]
    [InlineData("PromoCodesKeys", "DateStart", "01.05.2026", "DateStart: `01.05.2026` is not a date such as 2031-12-24")]
    [InlineData("DailyQuests", "Difficulty", "", "Difficulty: task_hunt requires 0, so it is complete from the start. ")]
    [InlineData("DailyFuel", "Difficulty", "", "Difficulty: task_fuel requires 0, so it is complete from the start. ")]
    [InlineData("CraftEquipmentDesign", "ForgeLevel", "4", "ForgeLevel: The highest level of the workshop is 3, not 4. ")]
    [InlineData("CraftItemBlueprint", "ForgeLevel", "4", "ForgeLevel: The highest level of the workshop is 3, not 4. ")]
    [InlineData("CraftEquipmentRecipes", "Rarity", "Rare", "Rarity: guns has no ingredients for Common. ")]
    [InlineData("CraftCarUpgrade", "Level", "2", "Level: Fuel level 2 does not follow 0. ")]
    [InlineData("CraftCarUpgrade", "WokshopUnlockLevel", "4", "WokshopUnlockLevel: The highest level of the workshop is 3, not 4. ")]
    [InlineData("ShopCraftMaterials", "OfferForgeUnlockLvL", "4", "OfferForgeUnlockLvL: The highest level of the workshop is 3, not 4. ")]
    [InlineData("ShopTalismanOffers", "OfferForgeUnlockLvL", "4", "OfferForgeUnlockLvL: The highest level of the workshop is 3, not 4. ")]
    [InlineData("SkillEffects", "TypeEffect", "Missed", "TypeEffect: A skill cannot have an effect of type Missed. ")]
    [InlineData("MonsterBehaviour", "SkillDelayMax", "-2", "SkillDelayMax: -2 is less than the minimum 0. ")]
    public Task Minor_mistakes_in_cells_fail_the_build_but_the_tables_can_still_be_loaded(
        string table, string column, string value, string finding) =>
        AssertOnlyTheBuildFails(new SampleTables().Set($"{table}.csv", 2, column, value), $"{table}.csv:2, {finding}");

    [Theory]
    [InlineData("ShopSpecialOffersKeys", "free,air,false,1,0", "Content: there is no \"air\" in ShopSpecialOffersContent.csv or ShopOffer")]
    [InlineData("ShopSpecialOffersKeys", "brief,kit,false,1,0,,,,,0,0,0,1", "TimeToLive: Offer brief ends as soon as players see it")]
    [InlineData("ShopSpecialOffersContent", "kit,Drawing,plan_carbine,1,Common", "ItemKey: plan_carbine is a blueprint, not a design. ")]
    [InlineData("ShopOfferDaily", "days,3,1,1,Drawing,plan_mod,1,Common", "ContentKey: plan_mod is a blueprint, not a design. ")]
    [InlineData("ShopCraftMaterials", "plan,1,Soft,10,Designs,plan_mod,1,Common,1", "ItemKey: plan_mod is a blueprint, not a design. ")]
    [InlineData("PromoterShop", "plan,1,Soft,10,Designs,plan_mod,1,Common,top,0", "ItemKey: plan_mod is a blueprint, not a design. ")]
    [InlineData("MonsterSquad", "void", "Monster: Squad 'void' has no monsters. ")]
    [InlineData("CraftItemRecipes", "mods,Items,mod_speed,1", "IngredientKey: The recipe mods needs its own product mod_speed. ")]
    [InlineData("PromoCodesRewards", "welcome,Drawing,design_carbine,1", "RewardType: Forbidden drop type Drawing")]
    [InlineData("BaseStats", "Combat,SkipApCost,0", "Value: BaseState SkipApCost must be greater than 0")]
    [InlineData("BaseStats", "Revive,ReviveCostLogBase,", "Value: BaseState ReviveCostLogBase must be greater than 1")]
    [InlineData("BaseStats", "Combat,CombatNegativeResistDmgLogBase,1", "Value: BaseState CombatNegativeResistDmgLogBase must be greater")]
    [InlineData("BaseStats", "Combat,SkillCdSpeedMod,0", "Value: BaseState SkillCdSpeedMod must not be 0")]
    [InlineData("BaseStats", "Arena,FirstSeasonStartDate,06.01.2025", "Value: BaseState FirstSeasonStartDate must be a day, month and")]
    [InlineData("BaseStats", "Arena,RatingSeasonLength,0", "Value: BaseState RatingSeasonLength must be greater than 0")]
    public Task Minor_mistakes_in_rows_fail_the_build_but_the_tables_can_still_be_loaded(string table, string row, string finding) =>
        AssertOnlyTheBuildFails(new SampleTables().Prepend($"{table}.csv", row), $"{table}.csv:2, {finding}");

    [Theory]
    [InlineData("PvPFakeSquadUsage", "false", "PvPFakeSquadUsage: The arena cannot generate opponents")]
    [InlineData("Class", "sniper", "PvPFakeSquadUsage: The arena cannot generate opponents")] // the arena uses only main classes
    [InlineData("TavernDropEnabled", "0", "TavernDropEnabled: The tavern cannot offer Common recruits")]
    [InlineData("Rarity", "Rare", "TavernDropEnabled: The tavern cannot offer Common recruits")]
    public Task Missing_hero_appearances_fail_the_build_but_the_tables_can_still_be_loaded(string column, string cell, string finding) =>
        AssertOnlyTheBuildFails(
            new SampleTables().Set("CharacterAppearance.csv", 2, column, cell).Set("CharacterAppearance.csv", 3, column, cell),
            $"CharacterAppearance.csv:2, {finding}");

    [Theory]
    [InlineData("1", "guest", "guest")] // found by the tavern itself
    [InlineData("0", "scout", "guest")] // from a contract
    [InlineData("0", "guest", "scout")] // among the first recruits of a player
    public Task A_recruit_with_four_skills_fails_the_build_but_the_tables_can_still_be_loaded(
        string dropEnabled, string contracted, string first) => AssertOnlyTheBuildFails(
            new SampleTables()
                .Replace(
                    "CharacterClass.csv",
                    """
                    Key,Type,Skill1,Skill2,Skill3,Skill4,ClassWeapon,TalismanAmount,ClassItem,AmountEvasion,Master1,BonusParam1,BonusAmount1,Role
                    gunner,Main,shot,burn,,,rifle,1,None,0,sniper,None,0,SingleDamage
                    sniper,Master,shot,burn,shot,burn,rifle,2,medkit,0,None,Speed,5,SingleDamage
                    """)
                .Set("CharacterAppearance.csv", 2, "Class", "sniper")
                .Set("CharacterAppearance.csv", 2, "TavernDropEnabled", dropEnabled)
                .Replace("TavernContractsContent.csv", $"Key,AppearanceKey,Weight\nscouts,{contracted},1\nidle,{contracted},0")
                .Replace("TutorialFirstRecruits.csv", $"AppearanceKey\n{first}\n{first}\n{first}"),
            "CharacterAppearance.csv:2, Class: A sniper has more than 3 skills");

    [Fact]
    public Task An_empty_table_can_fail_the_build_although_the_tables_can_still_be_loaded() =>
        AssertOnlyTheBuildFails(new SampleTables().Replace("TutorialStartSquad.csv", ""), "The game needs at least one row here. ");

    [Theory]
    [InlineData("CharacterAppearance", "PvPFakeSquadUsage", "FALSE")]
    [InlineData("CharacterAppearance", "PvPFakeSquadUsage", "0")]
    [InlineData("CharacterAppearance", "PvPFakeSquadUsage", "1")]
    [InlineData("CharacterAppearance", "PvPFakeSquadUsage", "")]
    [InlineData("PromoCodesKeys", "DateStart", "2026-05-01 9:30")]
    [InlineData("PromoCodesKeys", "DateStart", "2026-05-01T09:30:00Z")]
    [InlineData("MonsterBehaviour", "SkillDelayMax", "-1")] // no delay
    public async Task An_unusual_but_unambiguous_notation_of_a_value_is_accepted(string table, string column, string value) =>
        Assert.Empty(await StuffCatalogue.Create().FindFaultsAsync(new SampleTables().Set($"{table}.csv", 2, column, value)));

    [Fact]
    public async Task An_invalid_global_variable_is_reported_with_its_line()
    {
        SampleTables tables = new SampleTables().Prepend("BaseStats.csv", "Combat,ResInfluence,0");

        Fault fault = Assert.Single(await StuffCatalogue.Create().FindFaultsAsync(tables));
        Assert.Equal("BaseStats.csv:2, Value: BaseState ResInfluence must be greater than 0", $"{fault}");
    }

    [Fact]
    public async Task A_daily_chest_with_more_rewards_than_the_game_can_show_causes_a_warning()
    {
        string[] drops = ["Currency,Hard", "Resources,Scrap", "Resources,Fuel", "Mod,mod_speed", "Mod,mod_speed"];
        SampleTables tables = new SampleTables().Prepend("DailyRewardDrop.csv", string.Join('\n', drops.Select(drop => $"box,{drop},1,1")));
        await tables.LoadAsync();

        Fault fault = Assert.Single(await StuffCatalogue.Create().FindFaultsAsync(tables));
        Assert.True(fault.IsWarning);
        Assert.Equal("DailyRewardDrop.csv:7, DropKey: The game shows only 5 of the rewards in box. ", $"{fault}");
    }

    [Fact]
    public async Task A_shop_table_in_which_all_chances_are_0_causes_a_warning()
    {
        SampleTables tables = new SampleTables().Set("ShopMisc.csv", 2, "OfferBaseWeight", "0");
        await tables.LoadAsync();

        Fault fault = Assert.Single(await StuffCatalogue.Create().FindFaultsAsync(tables));
        Assert.True(fault.IsWarning);
        Assert.Equal("ShopMisc.csv:2, OfferBaseWeight: This table always offers its last rows: all chances are 0. ", $"{fault}");
    }

    [Fact]
    public async Task A_promotion_that_the_game_never_offers_causes_a_warning()
    {
        SampleTables tables = new SampleTables().Replace("CharacterUniParam.csv", "");

        Assert.Contains(
            await StuffCatalogue.Create().FindFaultsAsync(tables),
            fault => fault.IsWarning && $"{fault}".StartsWith("CharacterClass.csv:2, Master: A gunner can never be promoted"));
    }

    [Theory]
    [InlineData("CraftEquipmentDesign", "found_carbine,Equipment,carbine,,1,0,Common")] // players can find the carbine, but not craft it
    [InlineData("CraftEquipmentBlueprints", "plan_free,carbine,,Rare,1,5,Equipment")]
    [InlineData("CraftEquipmentRecipes", "plans,Legendary,Resource,Scrap,1")] // for a blueprint that costs more only for this rarity
    public async Task Only_designs_that_the_workshop_unlocks_need_ingredients(string table, string row) =>
        Assert.Empty(await StuffCatalogue.Create().FindFaultsAsync(new SampleTables().Prepend($"{table}.csv", row)));

    [Fact]
    public async Task A_hero_appearance_without_a_rarity_is_valid() =>
        await new SampleTables().Set("CharacterAppearance.csv", 2, "Rarity", "None").LoadAsync();

    [Fact]
    public async Task A_monster_class_can_use_the_behaviour_of_the_hero_class_with_the_same_name()
    {
        SampleTables tables = new SampleTables().Prepend("MonsterClass.csv", "gunner,shot,SingleDamage");
        await tables.LoadAsync();

        string report = await Report(tables.Set("MonsterClass.csv", 2, "Key", "cook"));
        Assert.Contains("there is no \"cook\" in MonsterBehaviour.csv or CharacterBaseBehaviour.csv", report);
    }

    [Theory]
    [InlineData("Currency", "VictoryToken")]
    [InlineData("CommonEquipment", "carbine")]
    [InlineData("CommonEquipment", "aNy")]
    [InlineData("CraftItem", "cloth")]
    [InlineData("Talisman", "duck")]
    [InlineData("Mod", "mod_speed")]
    [InlineData("UniqueEquipment", "old_betsy")]
    [InlineData("QuestItem", "medkit")]
    [InlineData("Resources", "RareOre")]
    [InlineData("Chest", "crate")]
    [InlineData("Blueprint", "plan_mod")]
    [InlineData("Blueprint", "plan_carbine")]
    [InlineData("DTable", "junk")]
    [InlineData("Contract", "contract")]
    [InlineData("Nanite", "nanite")]
    [InlineData("Drawing", "design_carbine")]
    [InlineData("Character", "gift_scout")]
    public async Task A_drop_is_valid_only_if_its_key_exists_in_the_table_for_its_type(string type, string key)
    {
        (string table, string owner) = type switch
        {
            "CommonEquipment" => ("MonsterSquadDrop.csv", "pack"),
            "Drawing" or "DTable" => ("ChestContent.csv", "crate"),
            _ => ("PromoCodesRewards.csv", "welcome"),
        };
        await new SampleTables().Prepend(table, $"{owner},{type},{key},1").LoadAsync();

        Assert.Contains($"Unknown {type}: {key}_2 in", await Report(new SampleTables().Prepend(table, $"{owner},{type},{key}_2,1")));
    }

    [Theory]
    [InlineData("ABTesting", 3, "FirebaseUserProperty", "x", "ABTesting.csv:2, TestingId: 'tutorial_ftue' contains ambiguous firebase")]
    [InlineData("ABTesting", 3, "Active", "false", "'tutorial_ftue' contains ambiguous active values")]
    [InlineData("ABTesting", 5, "Weight", "0", "ABTesting.csv:4, TestingId: 'tutorial_ftue_2' contains invalid weights")]
    [InlineData("ABTesting", 2, "Weight", "-1", "'tutorial_ftue' contains invalid weights")]
    [InlineData("ABTesting", 4, "Weight", "1", "'tutorial_ftue_2' contains multiply valuable weights while inactive")]
    [InlineData("ABTesting", 2, "TestingId", "", "id is null or empty")]
    [InlineData("ABTesting", 2, "TestingGroupId", "", "id is null or empty")]
    [InlineData("ABTesting", 3, "TestingId", "other", "'tutorial_ftue' abGroups count is less than 2")]
    [InlineData("AdvertismentCooldowns", 2, "AdvertismentID", "Shop_refresh", "'Shop_refresh' non known in model")]
    [InlineData("AdvertismentCooldowns", 3, "Cooldown", "-1", "AdvertismentCooldowns.csv:3, AdvertismentID: Cooldown cannot be negative")]
    [InlineData("AdvertismentCooldowns", 3, "LimitPeriod", "-1", "LimitPeriod cannot be negative")]
    [InlineData("AdvertismentCooldowns", 3, "Limit", "-1", "limit cannot be negative")]
    [InlineData("AdvertismentCooldowns", 3, "Limit", "3", "Limit and LimitPeriod must both either declared or 0")]
    [InlineData("AdvertismentCooldowns", 2, "LimitPeriod", "9", "LimitPeriod is declared but less than Cooldown")]
    [InlineData("AdvertismentCooldownsGlobal", 2, "Period", "-1", "'few' sum of cooldowns more then period")]
    [InlineData("AdvertismentCooldownsGlobal", 2, "Count", "-1", "limit cannot be negative")]
    [InlineData("AdvertismentCooldownsGlobal", 2, "GroupID", "", "cooldownID is null or empty")]
    public async Task A_row_that_cannot_be_converted_to_an_object_is_reported(
        string table, int line, string column, string cell, string text)
    {
        string report = await Report(new SampleTables().Set($"{table}.csv", line, column, cell));

        Assert.StartsWith($"{table}.csv:", report);
        Assert.Contains(text, report);
    }

    [Theory]
    [InlineData("AdvertismentCooldownsGlobal", "few,60,3,30", "'few' contains ambiguous periods")]
    [InlineData("AdvertismentCooldownsGlobal", "few,1440,2,60", "'few' contains repeated counts")]
    [InlineData("ABTesting", "more,a,1,,true\nmore,b,1,,true", "firebaseUserProperty is null or empty")]
    [InlineData("ABTesting", "more,a,1,start,true\nmore,b,1,start,true", "Multiply active targets with same firebase user property")]
    [InlineData("ShopServices", "tavernrefresh,3,9,Soft,Currency", "has step 3 for Soft instead of 2")]
    [InlineData("ShopServices", "tavernrefresh,1,9,Soft,Currency", "has step 1 for Soft instead of 2")]
    [InlineData("ShopSpecialOffersKeys", "gift,kit,false,1,1.5", "Offer gift has a discount of more than 100 %. ")]
    [InlineData("ShopSpecialOffersKeys", "twin,kit,false,1,0,,,,,0,0,0,1,twins,both", "Offer twin cannot be in a group of type 'both'. ")]
    [InlineData("ShopSpecialOffersKeys", "late,hard_days,true,1", "ShopOfferDaily has no content for new players in offer late. ")]
    [InlineData("RatingLeague", "tin,0,5,0,Common,Rare", "Arena league tin priority 5 does not follow 3 of coal. ")]
    [InlineData("RatingLeague", "tin,0,3,0,Common,Rare,9,9,tin,1,200,100", "Arena league tin BotsMinPower is above BotsMaxPower. ")]
    [InlineData("MonsterSquadDrop", "pack,DTable,junk,1,1", "Only items can drop here, but junk contains Resources Scrap. ")]
    [InlineData("PromoCodesRewards", "welcome,DTable,junk,1", "Only items can drop here, but junk contains Resources Scrap. ")]
    [InlineData("PromoCodesRewards", "welcome,Drawing,design_carbine,1", "Forbidden drop type Drawing")]
    [InlineData("TutorialRewards", "bar_1,CommonEquipment,carbine,1", "Forbidden drop type CommonEquipment")]
    [InlineData("DailyRewardDrop", "box,Drawing,design_carbine,1,1", "Forbidden drop type Drawing")]
    [InlineData("DailyRewardDrop", "box,Chest,crate,1,1", "Chest crate cannot be a daily reward, because it contains DTable junk. ")]
    [InlineData("JobRewardSpecial", "Soft,Currency,1,1,Any,1,2,1,1", "Forbidden drop type Currency")]
    [InlineData("ChestContent", "crate,CommonEquipment,carbine,1", "Forbidden drop type CommonEquipment")]
    [InlineData("EquipmentAffix", "2,weak,Strength,1", "2 must be above 0 and different in each row, because saved items refer to it")]
    [InlineData("BaseStats", "Combat,SkipApCost,0", "BaseState SkipApCost must be greater than 0")]
    [InlineData("BaseStats", "Combat,ResInfluence,0", "BaseState ResInfluence must be greater than 0")]
    [InlineData("BaseStats", "Arena,RematchCooldown,0", "BaseState RematchCooldown must be greater than 0")]
    [InlineData("BaseStats", "Craft,RareUnlock,2\nCraft,EpicUnlock,2", "BaseState EpicUnlock must not be 2, because this workshop level")]
    [InlineData("JobsFameLevels", "2,9,10,5,3", "'escort' : 'horde' not found rewards items in JobsRewardItems at fame level 2 and relat")]
    [InlineData("BaseStats", "BattleAnalyzer,TurnsLimit,0", "validation failed: BaseState TurnsLimit must be greater than 0\n ")]
    public async Task A_row_that_contradicts_other_rows_is_reported(string table, string rows, string text) =>
        Assert.Contains(text, await Report(new SampleTables().Prepend($"{table}.csv", rows)));

    [Fact]
    public async Task An_AB_test_that_the_rules_use_but_the_table_lacks_is_reported()
    {
        SampleTables tables = new SampleTables().Set("ABTesting.csv", 8, "TestingId", "x").Set("ABTesting.csv", 9, "TestingId", "x");

        Assert.Equal("ABTesting.csv: [TestingFtue4] targets dong have TestingId `ftue_4`", await Report(tables));
    }

    [Fact]
    public async Task One_report_contains_all_mistakes_with_their_positions()
    {
        SampleTables tables = new SampleTables()
            .Set("TavernContracts.csv", 2, "SalvageMoney", "-5")
            .Prepend("QuestItems.csv", "medkit,Rare,,None\n\nmedkit,Epic,,None");

        Assert.Equal(
            "Tables validate failed. Validate in table QuestItems.csv: "
            + "QuestItems.csv:4, Key: Unique map key (Key) duplicate value found: medkit\n "
            + "QuestItems.csv:5, Key: Unique map key (Key) duplicate value found: medkit\n "
            + "Validate in table TavernContracts.csv: TavernContracts.csv:2, SalvageMoney: SalvageSoft must be zero or positive\n ",
            await Report(tables));
    }

    private static async Task AssertOnlyTheBuildFails(SampleTables tables, string finding)
    {
        await tables.LoadAsync();

        IReadOnlyList<Fault> faults = await StuffCatalogue.Create().FindFaultsAsync(tables);
        Assert.Contains(faults, fault => !fault.IsWarning && $"{fault}".StartsWith(finding));
    }

    /// <summary>Returns the message with which a host rejects the tables, followed by the mistakes that only the build rejects.</summary>
    private static async Task<string> Report(SampleTables tables)
    {
        Exception? rejection = await Record.ExceptionAsync(tables.LoadAsync);
        if (rejection is not null) Assert.IsType<InvalidDataException>(rejection);

        Fault[] flaws = [.. (await StuffCatalogue.Create().FindFaultsAsync(tables)).Where(fault => fault.FailsOnlyBuild)];
        Assert.True(rejection is not null || flaws.Length > 0);
        return rejection?.Message + string.Concat(flaws.Select(flaw => $"Validate in table {flaw.Place.File}: {flaw}"));
    }

    private static string FindingsOf(string table, string report) =>
        string.Concat(report.Split("Validate in table ").Where(section => section.StartsWith($"{table}.csv: ")));
}
