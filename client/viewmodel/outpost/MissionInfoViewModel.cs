using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Avanpost;

/// <summary>View-model of the mission window. It shows whether the selected squad has the required power and roles.</summary>
public sealed class MissionInfoViewModel
    : NestedStateMachineViewModel<IMissionInfoState>, IMissionInfoViewModel, ICanTakeTutorialRewardViewModel, ISoundEventSource
{
    private readonly INestedStateMachine windows;
    private readonly IAvanpostModel avanpost;
    private readonly IGarageModel garage;
    private readonly IItemInfoModel itemInfo;
    private readonly IExpeditionViewModel expedition;
    private readonly IHeroesContainer allHeroes;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ModelItem<string?> key = new(null);
    private readonly ModelItem<string?> faction = new(null);
    private readonly ModelItem<TimeSpan> durationTime = new(TimeSpan.Zero);
    private readonly ModelItem<decimal> requirePower = new(0);
    private readonly ModelItem<decimal> currentPower = new(0);
    private readonly ModelItem<decimal> shownPower = new(0);
    private readonly ModelItem<IReadOnlyList<ICellContentBaseViewModel>> rewardItems = new([]);
    private readonly ModelItem<IReadOnlyList<ICurrencyInfo>> currencyReward = new([]);
    private readonly ModelItem<int> fameReward = new(0);
    private readonly ModelItem<int> factionReward = new(0);
    private readonly ModelItem<float> itemsProgress = new(0);
    private readonly ModelItem<bool> isCanFillHeroes = new(false);
    private readonly RoleViewModel[] requireRoles;

    public MissionInfoViewModel(
        INestedStateMachine windows,
        IAvanpostModel avanpost,
        IGarageModel garage,
        IItemInfoModel itemInfo,
        IExpeditionViewModel expedition,
        IHeroesContainer allHeroes,
        IToastNotificationsViewModelInternal toasts) : base(windows)
    {
        this.windows = windows;
        this.avanpost = avanpost;
        this.garage = garage;
        this.itemInfo = itemInfo;
        this.expedition = expedition;
        this.allHeroes = allHeroes;
        this.toasts = toasts;
        requireRoles = [.. avanpost.HeroesForReserve.Select(_ => new RoleViewModel())];
        Heroes = [.. avanpost.HeroesForReserve.Select((_, index) => new HeroPanelViewModel(index, avanpost))];

        Bind(avanpost.MissionInfo, SetMission);
        foreach (IReadOnlyModelItem slot in avanpost.HeroesForReserve) BindWithoutArgument(slot, CheckSquad, invokeOnStart: false);
    }

    public IReadOnlyModelItem<string?> Key => key;

    public IReadOnlyModelItem<string?> Faction => faction;

    public IReadOnlyModelItem<TimeSpan> DurationTime => durationTime;

    public IReadOnlyModelItem<decimal> RequirePower => requirePower;

    public IReadOnlyModelItem<decimal> CurrentPower => currentPower;

    public IReadOnlyModelItem<decimal> ShownPower => shownPower;

    public IReadOnlyList<IRoleViewModel> RequireRoles => requireRoles;

    public IReadOnlyList<IHeroPanelViewModel> Heroes { get; }

    public IReadOnlyModelItem<IReadOnlyList<ICellContentBaseViewModel>> RewardItems => rewardItems;

    public IReadOnlyModelItem<IReadOnlyList<ICurrencyInfo>> CurrencyReward => currencyReward;

    public IReadOnlyModelItem<int> FameReward => fameReward;

    public IReadOnlyModelItem<int> FactionReward => factionReward;

    public IReadOnlyModelItem<float> ItemsProgress => itemsProgress;

    public IReadOnlyModelItem<int> AvailableCars => garage.AvailableCars;

    public IReadOnlyModelItemList<IPlayerCar> AllCars => garage.AllCars;

    public IReadOnlyModelItem<bool> IsCanFillHeroes => isCanFillHeroes;

    private IHero[] Squad => HeroesIn(Heroes);

    private bool CanAccept => currentPower.Value >= requirePower && garage.AvailableCars.Value > 0
        && avanpost.MissionsLimitUsed.Value < avanpost.MissionsLimitMax.Value && !avanpost.AcceptingMissionInProcess.Value;

    public void AcceptButtonPressed()
    {
        if (!IsInteractive.Value || !CanAccept) return;

        windows.Event(ClosableState.CloseButton);
        avanpost.AcceptMission();
    }

    public void BuyCarButtonPressed()
    {
        if (!garage.BuyingCarNow) windows.Event(MissionInfoState.BuyCar);
    }

    public void BackButtonPressed() => windows.Event(ClosableState.CloseButton);

    public void FillHeroesButtonPressed()
    {
        IHero[] selected = Squad;
        HashSet<ulong> mainSquad = [.. HeroesIn(expedition.HeroesSquad).Select(hero => hero.Id)];
        IHero[] free =
        [
            .. from entry in allHeroes.HeroesWithActivity
               where entry.HeroActivity == HeroActivity.Free && !entry.Hero.DismissInProgress.Value
                   && !Array.Exists(selected, hero => hero.Id == entry.Hero.Id)
               select entry.Hero,
        ];
        int[] freeSlots = [.. Enumerable.Range(0, Heroes.Count).Where(slot => Heroes[slot] is { Hero.Value: null, IsLocked.Value: false })];

        // Do not select heroes who are in the squad for the next expedition. A message informs the player if the squad would be better with
        // them.
        List<IHero> picked = Pick([.. free.Where(hero => !mainSquad.Contains(hero.Id))]);
        IHero[] best = [.. selected, .. Pick(free)];
        foreach ((int slot, IHero hero) in freeSlots.Zip(picked)) avanpost.SetHero(slot, hero);
        toasts.AddToast(DescribeCrew(best));

        List<IHero> Pick(IHero[] candidates) => new SquadPicker<IHero>(candidates, hero => hero.Role.Value, hero => hero.Power.Value).Pick(
            from role in requireRoles where role.IsActive.Value && !role.IsGreen.Value select role.Role.Value,
            freeSlots.Length,
            AddUp(selected),
            requirePower);
    }

    protected override void Enter() => expedition.LoadDataFromPrefs();

    private static IHero[] HeroesIn(IEnumerable<IHeroPanelViewModel> panels) =>
        [.. panels.Select(panel => panel.Hero.Value).OfType<IHero>()];

    private static decimal AddUp(IHero[] squad) => squad.Sum(hero => hero.Power.Value);

    /// <summary>Returns the text key of the message that rates the selected squad.</summary>
    /// <param name="best">The best squad if heroes of the expedition squad could also be selected.</param>
    private string DescribeCrew(IHero[] best)
    {
        decimal bestPower = MissionCrew.PowerOf(AddUp(best));
        if (currentPower.Value < requirePower)
            return bestPower >= requirePower ? "expedition_merclist_algorithm_failed_mainteam" : "expedition_merclist_algorithm_failed";
        if (requireRoles.All(role => role.IsGreen.Value || !role.IsActive.Value)) return "expedition_merclist_algorithm_success";

        float bestProgress = MissionCrew.ShareMet([.. requireRoles.Select(role => role.Role.Value)], best.Select(hero => hero.Role.Value));
        return bestPower >= requirePower && bestProgress > itemsProgress
            ? "expedition_merclist_algorithm_less_mainteam"
            : "expedition_merclist_algorithm_less";
    }

    private void SetMission(IAvailableMissionModel? mission)
    {
        if (mission is null) return;
        key.Set(mission.Key);
        faction.Set(mission.Faction);
        durationTime.Set(mission.DurationTime);
        requirePower.Set(mission.RequirePower);
        currencyReward.Set(mission.RewardCurrencies);
        fameReward.Set(mission.FameReward);
        factionReward.Set(mission.FactionReward);
        rewardItems.Set([.. mission.RewardItems.Select(item => ItemViewModelFactory.Create(item, () => ShowItem(item)))]);
        CheckSquad();
    }

    private void CheckSquad()
    {
        if (avanpost.MissionInfo.Value is not { } mission) return;

        IHero[] squad = Squad;
        CharacterRoleEnum[] present = [.. squad.Select(hero => hero.Role.Value)];
        CharacterRoleEnum[] requiredRoles = [.. Heroes.Select((_, slot) => mission.RequireRoles.ElementAtOrDefault(slot))];
        foreach ((int slot, bool isMet) in MissionCrew.Match(requiredRoles, present).Index())
        {
            Heroes[slot].IsLocked.Set(requiredRoles[slot] == CharacterRoleEnum.None);
            requireRoles[slot].Show(requiredRoles[slot], isMet);
        }

        currentPower.Set(MissionCrew.PowerOf(AddUp(squad)));
        shownPower.Set(MissionCrew.ShownPowerOf(AddUp(squad), requirePower));
        itemsProgress.Set(MissionCrew.ShareMet(requiredRoles, present));
        int slotCount = requiredRoles.Count(role => role != CharacterRoleEnum.None);
        isCanFillHeroes.Set(currentPower.Value < requirePower && squad.Length < slotCount);
    }

    private void ShowItem(IItem item)
    {
        itemInfo.SetItemForDisplay(item);
        windows.Event(MissionInfoState.ItemInfo);
    }
}
