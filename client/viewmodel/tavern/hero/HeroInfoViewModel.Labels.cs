using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

// The texts and values that the window shows. These objects stay the same when another hero is selected, so that views bind only once.
public sealed partial class HeroInfoViewModel
{
    private readonly BindingGroup heroBindings = new();
    private readonly ModelItem<int> talismanCount = new(0);
    private readonly ModelItem<string> experience = new("");
    private readonly ModelItem<string> powerLabel = new("");
    private readonly ModelItem<string> healthLabel = new("");
    private readonly ModelItem<string> roleIcon = new("");
    private readonly ModelItem<string> classLabel = new("");
    private readonly ModelItem<string> nameLabel = new("");
    private readonly ModelItem<string> rankLabel = new("");
    private readonly ModelItem<string> levelLabel = new("");
    private readonly ModelItem<string> appearanceKey = new("");
    private readonly ModelItem<string> stars = new("");
    private readonly ModelItem<int> masterLevel = new(0);
    private readonly ModelItem<bool> isMaxLevel = new(false);
    private readonly ModelItem<bool> promotionRequired = new(false);
    private readonly ModelItemWithoutCheck<decimal> powerChange = new(0);
    private readonly ModelItemWithoutCheck<decimal> healthChange = new(0);
    private readonly ModelItemList<string> skillIcons = [];
    private readonly ModelItemList<HeroStatViewModel> statRows = [];
    private decimal lastPower;
    private decimal lastHealth;

    public IReadOnlyModelItem<int> TalismanCount => talismanCount;
    public IReadOnlyModelItem<string> FormattedExperienceCount => experience;
    public IReadOnlyModelItem<string> HeroPowerLabel => powerLabel;
    public IReadOnlyModelItem<string> HealthLabel => healthLabel;
    public IReadOnlyModelItem<string> RoleIconFromString => roleIcon;
    public IReadOnlyModelItem<string> ClassLabel => classLabel;
    public IReadOnlyModelItem<string> NameLabel => nameLabel;
    public IReadOnlyModelItem<string> RankLabel => rankLabel;
    public IReadOnlyModelItem<string> LevelLabel => levelLabel;
    public IReadOnlyModelItem<string> ApperanceKey => appearanceKey;
    public IReadOnlyModelItem<string> MasterLevelStars => stars;
    public IReadOnlyModelItem<int> MasterLevel => masterLevel;
    public IReadOnlyModelItemList<string> CurrentHeroSkillsInfo => skillIcons;
    public IReadOnlyModelItemList<IHeroStatViewModel> HeroStatViewModels => statRows;
    public IReadOnlyModelItem<decimal> HeroPowerChange => powerChange;
    public IReadOnlyModelItem<decimal> HealthChange => healthChange;
    public IReadOnlyModelItem<bool> IsMaxLevel => isMaxLevel;
    public IReadOnlyModelItem<bool> MasterLevelUpgradeRequired => promotionRequired;

    private static decimal Round(decimal power) => Math.Round(power, MidpointRounding.AwayFromZero);

    private void ShowHero(IHero? hero)
    {
        if (hero is null) return;

        heroBindings.Dispose();
        lastPower = Round(hero.Power.Value);
        lastHealth = Math.Ceiling(hero.CreatureStatsSum.Health.Value.Value);
        nameLabel.Set(hero.Name);
        appearanceKey.Set(hero.AppearanceKey);
        ShowStats(hero.CreatureStatsSum);

        heroBindings.Follow(hero.Power, ShowPower);
        heroBindings.Follow(hero.CreatureStatsSum.Health.Value, ShowHealth);
        heroBindings.Follow(hero.Role, role => roleIcon.Set(Helper.GetClassNameIcon(role)));
        heroBindings.Follow(hero.Skills, skills => skillIcons.Set([.. skills.Select(skill => skill.IconPath)]));
        masterLevel.Set(hero.MasterLevel.Value);
        heroBindings.Follow(hero.MasterLevel, ShowMasterLevel);
        heroBindings.Follow(hero.MasterLevel, level => stars.Set(Helper.GetMasterClassView(level)));
        heroBindings.Follow(hero.UpgradePrice, upgradePrice.SetPrice);
        heroBindings.Follow(hero.IsMaxLevel, isMaxLevel.Set);
        heroBindings.Follow(hero.MasterLevelUpgradeRequired, promotionRequired.Set);
        heroBindings.Follow(hero.TalismanCount, talismanCount.Set);
        heroBindings.FollowAll([hero.Class, hero.LevelWithoutMasterLevelClasses, localization.Language], () => ShowTexts(hero));
        heroBindings.FollowAll(
            [hero.Level, tavern.CurrentMaxHeroLevel], () => isLimitLevelReached.Set(hero.Level.Value >= tavern.CurrentMaxHeroLevel.Value));
    }

    private void ShowStats(ICreatureStatsSum sum)
    {
        IReadOnlyStat[] stats =
        [
            sum.Strength, sum.Dexterity, sum.Technic, sum.Speed, sum.Endurance,
            sum.PhysicalResistanceRating, sum.ThermicalResistanceRating, sum.ChemicalResistanceRating,
        ];
        statRows.Set([.. stats.Select(stat => heroBindings.Keep(new HeroStatViewModel(stat, localization)))]);
    }

    private void ShowPower(decimal power)
    {
        // Calculate the difference from the rounded numbers, so that it matches the numbers that the player sees.
        powerChange.Set(Round(power) - lastPower);
        lastPower = Round(power);
        powerLabel.Set($"{lastPower}");
    }

    private void ShowHealth(decimal health)
    {
        healthChange.Set(Math.Ceiling(health) - lastHealth);
        lastHealth = Math.Ceiling(health);
        healthLabel.Set($"{lastHealth:0}");
    }

    private void ShowMasterLevel(int level)
    {
        bool isPromotion = level > masterLevel.Value;
        masterLevel.Set(level);
        if (isPromotion) OnLevelUpgraded?.Invoke();
    }

    private void ShowTexts(IHero hero)
    {
        classLabel.Set(localization.GetText(hero.ClassNameLocaleKey));
        levelLabel.Set($"{localization.GetText("lvl")} <color=white>{hero.LevelWithoutMasterLevelClasses.Value}</color>");
        rankLabel.Set($"{localization.GetText("rank")}: {Helper.GetBigLetterOfRarity(hero.Rarity)}");
    }
}
