using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Leaderboard;

namespace Brassfold.Cinderlot.ViewModel.Leaderboard;

public interface ILeaderboardViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<IReadOnlyList<LeaderboardPlayer>?> LeaderboardPlayers { get; }
    IReadOnlyModelItem<LeaderboardPlayer> MyPosition { get; }
    LeaderboardType LeaderboardType { get; }
    IButtonViewModel ShowNextButtons { get; }
    IReadOnlyModelItem<bool> PlayersAbove { get; }
    IReadOnlyModelItem<bool> PlayersBelow { get; }
    IReadOnlyModelItem<bool> UpdatingNow { get; }

    /// <summary>
    /// Whether the view shows the top of a new page. If the player comes from the page below, the view shows the bottom instead.
    /// </summary>
    bool SetScrollUp { get; }

    ILeague GetLeague(int position, int elo);

    /// <summary>Returns the name of a player. Returns null for the current player if he has not chosen a name yet.</summary>
    string? NameOf(LeaderboardPlayer player);

    void ShowNextUp();

    void ShowNextDown();

    void Close();
}

/// <summary>Base class for view-models of rankings. It does not request pages faster than the server allows.</summary>
public abstract class LeaderboardViewModel<TState> : NestedStateMachineViewModel<TState>, ILeaderboardViewModel, ITickable
{
    private readonly ILeaderboardModel model;
    private readonly IArenaModel arena;
    private readonly INestedStateMachine windows;
    private readonly IPlayerInfoModel playerInfo;
    private readonly ButtonViewModel showNextButtons = new();
    private readonly ModelItem<bool> requestTimerReady = new(false);

    protected LeaderboardViewModel(
        LeaderboardType type, ILeaderboardModel model, IArenaModel arena, INestedStateMachine windows, IPlayerInfoModel playerInfo)
        : base(windows)
    {
        LeaderboardType = type;
        this.model = model;
        this.arena = arena;
        this.windows = windows;
        this.playerInfo = playerInfo;
        showNextButtons.BindBoolInversed(model.UpdatingNow);
        showNextButtons.BindBoolNormal(requestTimerReady);
        OnUnbind(showNextButtons.Unbind);

        // Does not use Enter, because it also runs when a window above this one closes. The list would then jump back to the top.
        Bind(IsActive, isOpened =>
        {
            if (isOpened) Update();
        });
    }

    public LeaderboardType LeaderboardType { get; }
    public IReadOnlyModelItem<IReadOnlyList<LeaderboardPlayer>?> LeaderboardPlayers => Leaderboard.LeaderboardPlayers;
    public IReadOnlyModelItem<bool> PlayersAbove => Leaderboard.PlayersAbove;
    public IReadOnlyModelItem<bool> PlayersBelow => Leaderboard.PlayersBelow;
    public IReadOnlyModelItem<LeaderboardPlayer> MyPosition => model.MyPosition;
    public IReadOnlyModelItem<bool> UpdatingNow => model.UpdatingNow;
    public IButtonViewModel ShowNextButtons => showNextButtons;
    public bool SetScrollUp { get; private set; }

    private ILeaderboardModel.ILeaderboard Leaderboard =>
        LeaderboardType == LeaderboardType.Global ? model.GlobalLeaderboard : model.CurrentLeaderboard;

    /// <summary>
    /// Whether the ranking of the league has ended with the season. If the client still requested it, the server would reject the call, and
    /// the client would then close the connection.
    /// </summary>
    private bool HasEnded => LeaderboardType == LeaderboardType.Current && !arena.HasLeagueRanking;

    private bool CanRequest => Leaderboard.RequestLimit.IsReady && !model.UpdatingNow.Value && !HasEnded;

    public void Tick()
    {
        requestTimerReady.Set(Leaderboard.RequestLimit.IsReady);

        if (IsInteractive.Value && HasEnded) Close();

        // If the ranking could not be requested when the window opened, for example because another request was in progress, request it
        // now.
        if (IsActive.Value && LeaderboardPlayers.Value is null) Update();
    }

    public ILeague GetLeague(int position, int elo) => arena.GetLeague(position, elo);

    public string? NameOf(LeaderboardPlayer player) => player.MyPlayer && !playerInfo.IsNameSelected.Value ? null : player.Name;

    public void ShowNextUp()
    {
        if (!CanRequest || LeaderboardPlayers.Value is not [var first, ..]) return;

        model.ShowNextUp(LeaderboardType, first.Position);
        SetScrollUp = false;
    }

    public void ShowNextDown()
    {
        if (!CanRequest || LeaderboardPlayers.Value is not [.., var last]) return;

        model.ShowNextDown(LeaderboardType, last.Position);
        SetScrollUp = true;
    }

    public void Close() => windows.Event(ClosableState.CloseButton);

    private void Update()
    {
        if (!CanRequest) return;

        model.UpdateLeadearboard(LeaderboardType);
        SetScrollUp = true;
    }
}
