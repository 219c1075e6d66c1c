using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Settings;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Common.Model.Account;
using Brassfold.Common.ViewModel.Fsm;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>Tests what is kept when the player restarts the game, logs out or quits.</summary>
public sealed class RestartTests
{
    [Fact]
    public void The_first_tutorial_continues_from_its_saved_stage_after_a_restart()
    {
        // With the released tables, a tutorial saves only its last stage.
        using var game = new Playthrough(GameFiles.Town.With("TutorialStages.csv", "(tutorial_bar_2_s1,.*),false", "$1,true"));
        game.BeginAsGuest();
        game.ReachTownWithoutWindows();
        EnterTavern(game).NextStage();
        game.Pass(seconds: 3);
        game.Stage.Picture("flow-tutorial");
        Assert.True(game.ShowsText("tutorial_bar_2_s2"));

        game.Use<ITavernViewModel>().PurchaseTavernCapacity();
        game.Reach<IDialogueWithPriceState>();
        Assert.False(game.ShowsText("tutorial_bar_2_s2"));
        game.Stage.Tap("question_not_now");
        game.Pass(seconds: 3);
        Assert.True(game.ShowsText("tutorial_bar_2_s2"));

        // After the first stage, the server saves stage 2. At a login, it sends the stage after the saved one, so the tutorial continues
        // with stage 3.
        game.Launch().ReachTownWithoutWindows();
        EnterTavern(game);
        Assert.Equal(2, game.Host.ReadRecord(game.PlayerId).Tutorial[(int)TutorialEnum.tutorial_bar_2]);
        Assert.True(game.ShowsText("tutorial_bar_2_s3"));
    }

    [Fact]
    public void A_new_guest_sees_no_data_of_the_player_who_has_logged_out()
    {
        using var game = new Playthrough(GameFiles.Town);
        game.BeginAsGuest();
        string[] newPlayersView = ReadDialogueAndTown(game);
        long first = game.PlayerId;
        ChangeWindows(game);

        // Links a key first. Without a key, a guest who logs out returns to the same town.
        game.Use<ISettingsViewModel>().GPGSButtonOnClick();
        game.RunUntil(() => game.Get<IAccountManager>().Account.AssociatedServices.Count > 0);
        game.Use<ISettingsViewModel>().LogoutGame();
        game.Reach<LogoutConfirmationState>().Use<IDialogueViewModel>().Accept();
        game.LogInAsGuest();
        game.Answer<NewAccountDialogueState>("login_new_town_accept");

        Assert.Equal(newPlayersView, ReadDialogueAndTown(game));
        Assert.NotEqual(first, game.PlayerId);

        // The models of a restarted game have never contained any data of the first player. They must be equal to the models after the
        // logout.
        var models = new ModelSnapshot(game);
        Assert.Empty(models.FindDifferences(new ModelSnapshot(game.Launch().Reach<DowntownState>())));
    }

    [Fact]
    public void Quitting_closes_the_connection_and_saves_the_record_without_reconnecting()
    {
        using Playthrough game = Playthrough.Resume(GameFiles.WithoutStory, seed => seed.Veteran());
        long player = game.Reach<DowntownEntryState>().PlayerId;
        game.Enter<IBarBuildingViewModel>();
        game.Use<ITavernViewModel>().PurchaseTavernCapacity();
        game.Answer<IDialogueWithPriceState>("general_buy");
        game.Settle();
        int gems = game.Get<IPlayerCurrenciesModel>().Currencies[CurrencyEnum.Hard].Value;
        Assert.NotEqual(1_000_000, gems);
        SteppedClock clock = game.Clock;
        (int, int, int) before = CountReconnectSigns();

        game.Quit();

        game.RunUntil(() => game.Connection.OpenConnections == 0);
        game.RunUntil(() => game.Host.ReadRecord(player).Currencies[(int)CurrencyEnum.Hard] == gems);
        Assert.Equal(before, CountReconnectSigns());

        // Counts the signs of a reconnect. These include timers, because a reconnect begins with a pause.
        (int, int, int) CountReconnectSigns() =>
            (game.Connection.ConnectionAttempts, game.Visited.Count(state => state == typeof(GameLoadState)), clock.TimersSet);
    }

    private static BarTutorial2ViewModel EnterTavern(Playthrough game)
    {
        BarTutorial2ViewModel tutorial = game.Get<BarTutorial2ViewModel>();
        game.Enter<IBarBuildingViewModel>();
        game.Pass(seconds: 3);
        return tutorial;
    }

    /// <summary>Visits the tavern, scrolls the town, and takes gems and items. Leaves the settings open.</summary>
    private static void ChangeWindows(Playthrough game)
    {
        game.Enter<IBarBuildingViewModel>();
        game.Escape();
        game.Stage.Drag(from: new(900, 500), to: new(100, 500));
        Assert.NotEqual(0, game.Get<IDowntownViewModel>().ScrollRectPosition);
        game.OpenSettings();
        game.RedeemCode();
        game.Stage.Tap("general_take");
        game.Escape();
    }

    private static string[] ReadDialogueAndTown(Playthrough game)
    {
        game.Reach<QuestDialogueState>().Pass(seconds: 3);
        string[] dialogue = game.Stage.Texts();
        game.ReachTownWithoutWindows();
        game.Pass(seconds: 3);
        return [.. dialogue, .. game.Stage.Texts(), $"scrolled to {game.Get<IDowntownViewModel>().ScrollRectPosition}"];
    }
}
