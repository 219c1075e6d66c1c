using Brassfold.Cinderlot.View.Timer;
using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>The main screen of the arena, with the player's rating, today's victories and the squad.</summary>
public sealed class ArenaView : DefaultAnimatedView
{
    private readonly ReusedViews<Image> skulls = new();

    private TextLabel headerLabel = null!;
    private TextLabel playerNameLabel = null!;
    private AdvancedButton renameButton = null!;
    private TextLabel squadPowerLabel = null!;
    private TextLabel dailyRewardLabel = null!;
    private Rating rating = null!;
    private TimerView seasonTimer = null!;
    private TimerView dailyRewardTimer = null!;
    private Image skull = null!;
    private CellContentView dailyRewardCellContentView = null!;
    private SceneObject dailyRewardTaken = null!;
    private HeroPanelView heroPanelView = null!;
    private PriceItemView entryPrice = null!;
    private ButtonInfo fightButton = null!;
    private ButtonInfo closeButton = null!;
    private ButtonInfo shopButton = null!;
    private ButtonInfo leaderboardButton = null!;

    [SetByCode]
    private IArenaViewModel viewModel = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IArenaViewModel arena, IPlayerInfoModel player)
    {
        viewModel = arena;
        base.Initialize(arena);
        rating.Initialize(arena);
        BindLocalized(
            () => headerLabel.Text = Localization.GetText("arena_label_main", UITextHelper.ToRoman(arena.CurrentSeason.Value)),
            arena.CurrentSeason);
        BindLocalized(
            () => squadPowerLabel.Text =
                Helper.GetPowerText(arena.SquadPower.Value, $"{Localization.GetText("arena_label_total_power")}:"),
            arena.SquadPower);
        BindText(dailyRewardLabel, "arena_daily_reward");
        BindButton(closeButton, "back", arena.Close);
        BindButton(shopButton, "arena_shop", arena.OpenShop);
        BindButton(fightButton, "arena_fight_button_label", arena.StartBattle);
        BindButton(leaderboardButton, "arena_leaderboard", arena.OpenLeaderboardSuccess, arena.OpenLeaderboardFailed);

        entryPrice.Initialize(arena.EntryPrice);
        BindLocalized(() => entryPrice.Prefix = $"{Localization.GetText("arena_entry_cost")} ");
        BindLocalized(() => seasonTimer.Show(arena.SeasonTimer, $"{Localization.GetText("arena_label_season")}:"));
        BindLocalized(() => dailyRewardTimer.Show(arena.DailyRewardTimer, Localization.GetText("arena_daily_reward_reset")));

        foreach (IHeroPanelViewModel slot in arena.HeroesSquad) heroPanelView.Clone().Initialize(slot);

        BindWithoutArgument(arena.DailyWinsNeeded, ShowWins);
        BindWithoutArgument(arena.DailyWinsAmount, ShowWins);
        Bind(arena.DailyRewardTaken, dailyRewardTaken.SetActive);
        Bind(arena.DailyRewardItem, dailyRewardCellContentView.ShowOnly);
        Bind(arena.RatingType, ShowRating);
        renameButton.Setup(arena.ToRenamePlayerWindow, SoundManager);
        Bind(player.IsNameSelected, playerNameLabel.Transform.Parent!.Owner.SetActive);
        BindWithoutArgument(player.Name, ShowName);
        BindWithoutArgument(player.Id, ShowName);

        // Shows the player's name with the last four digits of the player's id, because several players can have the same name. Fewer
        // digits would look like a position in the ranking.
        void ShowName()
        {
            string number = $"{player.Id.Value:0000}";
            playerNameLabel.Text = $"{TextLabel.AsTyped(player.Name.Value)} <color=quiet><size=28>#{number[^4..]}</size></color>";
        }
    }

    // Does nothing, so that the tutorial about this screen can run. The base method would pause the tutorial, because the property
    // IsInteractive of this screen's view-model is always false.
    protected override void SetInteractive(bool value)
    {
    }

    private void ShowWins()
    {
        skulls.Free();
        for (int i = 0; i < viewModel.DailyWinsNeeded.Value; i++)
            skulls.Take(skull).Sprite = Helper.GetSprite(i < viewModel.DailyWinsAmount.Value ? "arena/win" : "arena/win_missing");
    }

    private void ShowRating(RatingType type)
    {
        rating.Owner.SetActive(type != RatingType.Calibration);
        leaderboardButton.Interactable = type != RatingType.Calibration;
    }
}
