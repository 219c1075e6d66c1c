using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The window with the stats of a hero: their sources, and the resulting values in battles.</summary>
public sealed class HeroStatsWindowView : DefaultAnimatedView
{
    private readonly List<HeroStatView> stats = [];

    private TextLabel titleText = null!;
    private StatsBlockView heroStatsBlock = null!;
    private StatsBlockView equipmentStatsBlock = null!;
    private StatsBlockView talismanStatsBlock = null!;
    private TextLabel offenseLabel = null!;
    private TextLabel defenceLabel = null!;
    private RectTransform offenseContainer = null!;
    private RectTransform defenceContainer = null!;
    private HeroStatView heroStatPrefab = null!;
    private ButtonInfo backButtonInfo = null!;

    [Inject]
    public void Initialize(IHeroStatsWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, "tavern_herostats_label");
        BindText(offenseLabel, "tavern_herostats_offence_label");
        BindText(defenceLabel, "tavern_herostats_defence_label");
        BindButton(backButtonInfo, "close", viewModel.Close);
        BindLocalized(
            () =>
            {
                if (viewModel.CurrentHero.Value is { } hero) Show(hero);
            },
            viewModel.CurrentHero);
    }

    private void Show(IHeroViewModel hero)
    {
        heroStatsBlock.Initialize("tavern_herostats_herostats_label", hero.StatContainerViewModel);
        equipmentStatsBlock.Initialize("tavern_herostats_equipmentstats_label", hero.EquipmentStats);
        talismanStatsBlock.Initialize("tavern_herostats_talismanstats_label", hero.TalismanStats);

        // Hide the column for equipment and talismans if it is empty, so that the hero's own stats use the whole width.
        equipmentStatsBlock.Transform.Parent!.Owner.SetActive(equipmentStatsBlock.Owner.Active || talismanStatsBlock.Owner.Active);

        stats.DestroyAll();
        ShowOffence(hero);
        ShowDefence(hero);
    }

    private void ShowOffence(IHeroViewModel hero)
    {
        ICreatureConstants constants = hero.CreatureConstants;
        StatType[] basic = [StatType.Dexterity, StatType.Endurance, StatType.Strength, StatType.Technic];

        Add("offence_firepower", $"{Get(hero, StatType.FirePower):0}");
        Add("offence_accuracy", $"{Get(hero, StatType.Accuracy):0.#}", Form(StatType.Dexterity), constants.AccuracyRatingDexterityMod);
        Add("offence_crit", GetPercent(hero, StatType.Critical), Form(StatType.Dexterity), constants.CriticalChanceDexterityMod);
        Add("offence_statsum", $"{basic.Sum(stat => Get(hero, stat)):0.##}", [.. basic.Select(Form)]);
        Add("offence_ap", GetActionCost(hero), Form("statsum"), Form(StatType.Speed), constants.ActionCostSpeedMod);
        Add("offence_efficiency", GetPercent(hero, StatType.Buff));

        void Add(string key, string value, params object[] formula) => AddRow(offenseContainer, key, value, formula);
    }

    private void ShowDefence(IHeroViewModel hero)
    {
        ICreatureConstants constants = hero.CreatureConstants;

        Add("defence_hp", $"{Math.Ceiling(Get(hero, StatType.Health)):0}", Form(StatType.Endurance), constants.HealthEnduranceMod);
        AddResistance("defence_phys_res", StatType.PhysicalDamageTaken, StatType.PhysicalResistance, constants.PhysicalResistanceMod);
        AddResistance("defence_thermo_res", StatType.ThermicalDamageTaken, StatType.ThermicalResistance, constants.ThermicalResistanceMod);
        AddResistance("defence_chem_res", StatType.ChemicalDamageTaken, StatType.ChemicalResistance, constants.ChemicalResistanceMod);
        Add("defence_dodge", $"{Get(hero, StatType.Evasion):0.#}", Form(StatType.Speed), constants.EvasionRatingSpeedMod);
        Add("defence_heal", GetPercent(hero, StatType.Heal));

        void Add(string key, string value, params object[] formula) => AddRow(defenceContainer, key, value, formula);

        void AddResistance(string key, StatType taken, StatType rating, decimal factor) =>
            Add(key, $"{1 - Get(hero, taken):0.##%}", Form(rating), $"{1 / factor:0.#}");
    }

    private static decimal Get(IHeroViewModel hero, StatType type) =>
        hero.CommonStats.OfType<IStatViewModel>().FirstOrDefault(stat => stat.Type == type)?.Value.Value ?? 0;

    /// <summary>Formats a percentage with at most two decimals. Uses banker's rounding.</summary>
    private static string GetPercent(IHeroViewModel hero, StatType type) => $"{decimal.Round(Get(hero, type), 2):0.##}%";

    /// <summary>
    /// Returns the hero's costs for actions, as a percentage of the normal costs. If they are at their minimum or maximum, the text says
    /// so.
    /// </summary>
    private string GetActionCost(IHeroViewModel hero)
    {
        ICreatureConstants constants = hero.CreatureConstants;
        return Get(hero, StatType.ActionCost) switch
        {
            var cost when cost >= constants.CdSpeedInfluenceMax =>
                $"{constants.CdSpeedInfluenceMax:0.0%} ({Localization.GetText("general_max")})",
            var cost when cost <= constants.CdSpeedInfluenceMin =>
                $"{constants.CdSpeedInfluenceMin:0.0%} ({Localization.GetText("general_min")})",
            var cost => $"{cost:0.0%}",
        };
    }

    private string Form(StatType type) => Form(type.LowerName());

    private string Form(string word) => Localization.GetText("effectform_" + word).ToLowerInvariant().Color(UIColors.Corn);

    private void AddRow(RectTransform column, string key, string value, object[] formula)
    {
        HeroStatView row = heroStatPrefab.CloneChild(column);
        row.Setup(Localization.GetText("tavern_herostats_" + key, formula), value);
        stats.Add(row);
    }
}
