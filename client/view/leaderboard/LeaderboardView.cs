using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Leaderboard;
using Brassfold.Cinderlot.ViewModel.Leaderboard;

namespace Brassfold.Cinderlot.View.Leaderboard;

/// <summary>A ranking that is loaded page by page. The header shows the league of the first visible row.</summary>
public abstract class LeaderboardView : DefaultAnimatedView
{
    private readonly ReusedViews<LeaderboardPlayerView> rows = new();
    private readonly List<LeaderboardPlayerView> shown = [];
    private readonly ModelItem<string?> leagueName = new(null);

    private TextLabel header = null!;
    private SceneObject leaguePanel = null!;
    private TextLabel rankLabel = null!;
    private TextLabel noOnePlayer = null!;
    private Image rankImage = null!;
    private SceneObject loading = null!;
    private ScrollView scrollRect = null!;
    private LeaderboardPlayerView playerTemplate = null!;
    private ButtonInfo showNextUp = null!;
    private ButtonInfo showNextDown = null!;
    private SceneObject above = null!;
    private SceneObject below = null!;
    private ButtonInfo closeButton = null!;

    [SetByCode]
    private ILeaderboardViewModel leaderboard = null!;

    /// <summary>
    /// How much higher the badge of a super league is placed than other badges, in UI units. It needs this space for the laurels at its
    /// bottom.
    /// </summary>
    public float LaurelsBelow { get; set; }

    protected override bool AnimateWithScale => false;

    private IReadOnlyModelItem<string?> LeagueName => leagueName;

    protected void Initialize(ILeaderboardViewModel leaderboard)
    {
        this.leaderboard = leaderboard;
        base.Initialize(leaderboard);
        BindText(header, "arena_ranking_label_main");
        BindLocalized(
            () => noOnePlayer.Text =
                Localization.GetText(leaderboard.LeaderboardPlayers.Value is [] ? "arena_ranking_empty" : "arena_ranking_alone"),
            leaderboard.LeaderboardPlayers);
        BindText(rankLabel, LeagueName);
        BindButton(showNextUp, "arena_ranking_button_showmore_top", leaderboard.ShowNextUp);
        BindButton(showNextDown, "arena_ranking_button_showmore_bottom", leaderboard.ShowNextDown);
        BindButton(closeButton, "general_button_back", leaderboard.Close);
        Bind(leaderboard.ShowNextButtons.IsInteractive, mayAsk => showNextUp.Interactable = showNextDown.Interactable = mayAsk);
        Bind(leaderboard.PlayersAbove, above.SetActive);
        Bind(leaderboard.PlayersBelow, below.SetActive);
        Bind(leaderboard.UpdatingNow, _ => ShowLoading());
        Bind(leaderboard.LeaderboardPlayers, ShowPage);
        scrollRect.OnValueChanged.Add(_ => ShowLeague());
    }

    private void ShowPage(IReadOnlyList<LeaderboardPlayer>? players)
    {
        rows.Free();
        shown.Clear();
        foreach (LeaderboardPlayer player in players ?? [])
        {
            shown.Add(rows.Take(playerTemplate));
            shown[^1].Initialize(player with { Name = leaderboard.NameOf(player) });
        }

        // If the ranking is empty or contains only the player, explain why no other player is listed.
        noOnePlayer.Owner.SetActive(players?.All(player => player.MyPlayer) ?? false);
        ShowLoading();
        leaguePanel.SetActive(shown.Count > 0);
        below.Transform.MoveLast();

        Layout.RebuildNow(scrollRect.Content!);
        scrollRect.VerticalNormalizedPosition = leaderboard.SetScrollUp ? 1 : 0;
        ShowLeague();
    }

    private void ShowLoading() => loading.SetActive(leaderboard.UpdatingNow.Value || leaderboard.LeaderboardPlayers.Value is null);

    private void ShowLeague()
    {
        if (shown.Count == 0) return;

        float top = scrollRect.Viewport.WorldRect.Max.Y;
        LeaderboardPlayerView first = shown.FirstOrDefault(row => row.RectTransform.WorldRect.Center.Y < top) ?? shown[0];
        ILeague league = leaderboard.GetLeague(first.Position, first.Elo);
        rankImage.Sprite = Helper.GetSprite($"Textures/Ranks/{league.IconKey}");
        rankImage.RectTransform.AnchoredPosition =
            rankImage.RectTransform.AnchoredPosition.With(Axis.Vertical, league is SuperLeague ? LaurelsBelow : 0);
        leagueName.Set($"arena_rank_{league.Key}_name");
    }
}
