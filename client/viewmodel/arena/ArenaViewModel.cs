using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Timer;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Arena;

/// <summary>Puts the arena's squad together, and remembers it from one visit to the next.</summary>
public sealed class ArenaViewModel : StateMachineViewModel<IArenaState>, IArenaViewModel
{
    private readonly IPvPEnergyRegenModel energy;
    private readonly IArenaModel arena;
    private readonly IHeroesContainer heroes;
    private readonly IItemInfoModel itemInfo;
    private readonly INestedStateMachine windows;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ModelItem<int> squadPower = new(0);
    private readonly ModelItem<bool> allHeroes = new(false);
    private readonly ModelItem<IItemViewModel?> dailyRewardItem = new(null);
    private readonly ButtonViewModel startBattleButton = new();

    /// <summary>Who had a slot and lies in hospital now. It looks free, and is his again once he is up, unless another has taken it.</summary>
    private readonly Dictionary<int, ulong> patients = [];

    public ArenaViewModel(
        IPvPEnergyRegenModel energy, IArenaModel arena, IHeroesContainer heroes, IItemInfoModel itemInfo, INestedStateMachine windows,
        IReadOnlyMainStateMachine stateMachine, IToastNotificationsViewModelInternal toasts, IPriceItemViewModelFactory prices)
        : base(stateMachine)
    {
        (this.energy, this.arena, this.heroes, this.itemInfo, this.windows, this.toasts) =
            (energy, arena, heroes, itemInfo, windows, toasts);

        HeroesSquad = new ModelItemList<IHeroPanelViewModel>(
            arena.HeroesForReserve.Select((_, index) => new HeroPanelViewModel(index, arena)));
        foreach (IReadOnlyModelItem<IHero?> slot in arena.HeroesForReserve) BindWithoutArgument(slot, OnSquadChanged);
        BindToChangeCollection(heroes.HeroesWithActivity, _ => SeatRecovered(), invokeOnStart: false);

        DailyRewardTimer = CountDown(arena.DailyRewardTimer, arena.DailyRewardTimerTick);
        SeasonTimer = CountDown(arena.SeasonTimer, arena.SeasonTimerTick);

        EntryPrice = Own(prices.GetPriceItemViewModel().Follow(arena.EntryPrice));
        startBattleButton.BindBoolNormal(EntryPrice.CanPayPrice, allHeroes);
        OnUnbind(startBattleButton.Unbind);
        Bind(arena.DailyRewardItem, OnRewardItemChanged);
    }

    public IReadOnlyModelItem<bool> IsInteractive { get; } = new ModelItem<bool>(false);
    public IReadOnlyModelItemList<IHeroPanelViewModel> HeroesSquad { get; }
    public IReadOnlyModelItem<int> SquadPower => squadPower;
    public IReadOnlyModelItem<RatingType> RatingType => arena.RatingType;
    public IReadOnlyModelItem<int> CurrentSeason => arena.CurrentSeason;
    public IReadOnlyModelItem<int> Elo => arena.Elo;
    public IReadOnlyModelItem<ILeague?> CurrentLeague => arena.CurrentLeague;
    public IReadOnlyModelItem<ShowType> ShowType => arena.ShowType;
    public IReadOnlyModelItem<float> ShowValue => arena.ShowValue;
    public IReadOnlyModelItem<IItemViewModel?> DailyRewardItem => dailyRewardItem;
    public IReadOnlyModelItem<int> DailyWinsAmount => arena.DailyWinsAmount;
    public IReadOnlyModelItem<int> DailyWinsNeeded => arena.DailyWinsNeeded;
    public IReadOnlyModelItem<bool> DailyRewardTaken => arena.DailyRewardTaken;
    public ITimerViewModel DailyRewardTimer { get; }
    public ITimerViewModel SeasonTimer { get; }
    public IPriceItemViewModel EntryPrice { get; }
    public IButtonViewModel StartBattleButton => startBattleButton;

    private IHero?[] Squad => [.. arena.HeroesForReserve.Select(slot => slot.Value)];

    public void StartBattle()
    {
        if (!allHeroes.Value) toasts.AddNotStackableToast("arena_tost_no_heroes", this);
        else if (EntryPrice.CanPayPrice.Value) windows.Event(ArenaEntryState.BattleQueue);
        else if (arena.AdsAvailable.Value) windows.Event(ArenaEntryState.ShowAdsConfirmation);
        else energy.OpenPurchasePvPEnergy();
    }

    public void Close() => windows.Event(ClosableState.CloseButton);

    public void OpenShop() => windows.Event(ArenaEntryState.OpenShop);

    public void OpenLeaderboardSuccess()
    {
        if (RatingType.Value == Model.RatingType.Calibration) OpenLeaderboardFailed();
        else windows.Event(ArenaEntryState.OpenLeaderboard);
    }

    public void OpenLeaderboardFailed() => toasts.AddNotStackableToast("arena_ranking_require_calibration", this);

    public void ToRenamePlayerWindow() => windows.Event(ArenaEntryState.RenamePlayer);

    protected override void Enter()
    {
        arena.ClearHeroes();
        patients.Clear();
        foreach ((int slot, ulong id) in PlayerPrefsWrapper.TakeSquadArena().Index()) patients.Add(slot, id);
        SeatRecovered();
    }

    protected override void Exit() => PlayerPrefsWrapper.SaveSquadArena([.. Squad.Select((hero, slot) => hero ?? PatientOf(slot))]);

    private IHero? PatientOf(int slot) =>
        patients.TryGetValue(slot, out ulong id) ? heroes.AllHeroes.FirstOrDefault(hero => hero.Id == id) : null;

    private void SeatRecovered()
    {
        if (!IsActive.Value) return;

        foreach ((int slot, ulong id) in patients.ToArray())
        {
            if (heroes.AllAliveHeroes.FirstOrDefault(hero => hero.Id == id) is { } hero) arena.SetHero(slot, hero);
        }
    }

    private TimerViewModel CountDown(ITimerModel timer, Action onReady)
    {
        TimerViewModel countdown = Own(new TimerViewModel(timer, onReady));
        countdown.SetStateRelated<IArenaState>(Machine, windows);
        return countdown;
    }

    private void OnSquadChanged()
    {
        foreach ((int slot, IHero? hero) in Squad.Index())
        {
            if (hero is not null) patients.Remove(slot);
        }

        allHeroes.Set(Squad.All(hero => hero is not null));
        squadPower.Set((int)Math.Round(Squad.Sum(hero => hero?.Power.Value ?? 0)));
    }

    private void OnRewardItemChanged(IItem? item)
    {
        if (item is null) return;

        dailyRewardItem.Set(ItemViewModelFactory.Create(item, () =>
        {
            itemInfo.SetItemForDisplay(item);
            windows.Event(ArenaEntryState.OpenItemInfo);
        }));
    }
}
