using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Timer;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Arena;

/// <summary>View-model of the arena's main screen. It restores the player's last squad.</summary>
public sealed class ArenaViewModel : StateMachineViewModel<IArenaState>, IArenaViewModel
{
    private readonly IPvPEnergyRegenModel energy;
    private readonly IArenaModel arena;
    private readonly IExpeditionViewModel expedition;
    private readonly SavedSquad savedSquad;
    private readonly IItemInfoModel itemInfo;
    private readonly INestedStateMachine windows;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ModelItem<int> squadPower = new(0);
    private readonly ModelItem<bool> allHeroes = new(false);
    private readonly ModelItem<IItemViewModel?> dailyRewardItem = new(null);
    private readonly ButtonViewModel startBattleButton = new();

    public ArenaViewModel(
        IPvPEnergyRegenModel energy, IArenaModel arena, IExpeditionViewModel expedition, IHeroesContainer heroes, IItemInfoModel itemInfo,
        INestedStateMachine windows, IReadOnlyMainStateMachine places, IToastNotificationsViewModelInternal toasts,
        IPriceItemViewModelFactory prices)
        : base(places)
    {
        this.energy = energy;
        this.arena = arena;
        this.expedition = expedition;
        this.itemInfo = itemInfo;
        this.windows = windows;
        this.toasts = toasts;
        savedSquad = new SavedSquad(arena, heroes);

        HeroesSquad = new ModelItemList<IHeroPanelViewModel>(
            arena.HeroesForReserve.Select((_, index) => new HeroPanelViewModel(index, arena)));
        foreach (IReadOnlyModelItem<IHero?> slot in arena.HeroesForReserve) BindWithoutArgument(slot, OnSquadChanged);
        BindToChangeCollection(heroes.HeroesWithActivity, _ => AddReturnedHeroes(), invokeOnStart: false);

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
        if (arena.HasLeagueRanking) windows.Event(ArenaEntryState.OpenLeaderboard);
        else OpenLeaderboardFailed();
    }

    public void OpenLeaderboardFailed() => toasts.AddNotStackableToast("arena_ranking_require_calibration", this);

    public void ToRenamePlayerWindow() => windows.Event(ArenaEntryState.RenamePlayer);

    public override void Dispose()
    {
        if (IsActive.Value) Exit(); // save the squad if the player quits the game on this screen
        base.Dispose();
    }

    protected override void Enter()
    {
        arena.ClearHeroes();
        savedSquad.Load(PlayerPrefsWrapper.TakeSquadArena());
        expedition.LoadDataFromPrefs(); // load the expedition squad, because the list of heroes marks its members
    }

    protected override void Exit() => PlayerPrefsWrapper.SaveSquadArena(savedSquad.Squad);

    private void AddReturnedHeroes()
    {
        if (IsActive.Value) savedSquad.AddReturnedHeroes();
    }

    private TimerViewModel CountDown(ITimerModel timer, Action onReady)
    {
        TimerViewModel countdown = Own(new TimerViewModel(timer, onReady));
        countdown.SetStateRelated<IArenaState>(Machine, windows);
        return countdown;
    }

    private void OnSquadChanged()
    {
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
