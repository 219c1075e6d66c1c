/*
 * Plays through the outpost and its job board, starting from the four missions that
 * NoticeBoard.Visit prepares. The tests tap texts by their keys and compare the current window,
 * the visible cards and IAvanpostModel with each other. The clock of the host stands still, so a
 * test lets jobs end or arrive by calling Advance. Settle comes before checks that depend on an
 * answer of the server.
 */
using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.View.Avanpost;
using Brassfold.Cinderlot.View.Avanpost.Missions;
using Brassfold.Cinderlot.View.Downtown;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Outpost;

public sealed class OutpostTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_player_can_accept_and_complete_a_job_and_then_take_its_reward(string language)
    {
        using TestClient game = NoticeBoard.Visit(language);
        game.Stage.Picture($"outpost-{language}");
        game.Stage.Tap("avanpost_entry_label_jobsboard");
        game.Stage.Picture($"board-{language}");
        // Selects labels that consist of an amount only, such as x12.
        TextLabel[] counts = [.. game.Stage.Labels().Where(label => Regex.IsMatch(label.Text, @"^x\d+$"))];
        // Needed because the following check would also pass for an empty list.
        Assert.NotEmpty(counts);
        // The height in pixels must stay in a readable range in both languages.
        Assert.All(counts, count => Assert.InRange(count.PixelSize(), 22, 40));
        game.Stage.Tap("jobsboard_job_detail");
        game.Stage.Picture($"job-{language}");
        game.Stage.Tap("jobsboard_squad_fill");
        game.Stage.RunFor(1);
        game.Stage.Picture($"job-filled-{language}");
        game.Stage.Tap("jobsboard_squad_send");
        game.Settle();
        // Four missions were seeded, and the one just sent is the fifth.
        Assert.Equal(5, game.Get<IAvanpostModel>().ActiveMissions.Count);

        game.Stage.Tap("jobsboard_show_active_missions");
        ScrollView running = game.Stage.Views<ActiveMissionsWindowView>().Single().GetInChildren<ScrollView>()!;
        // Position 0 is the bottom of the list and 1 the top. The list is left at the bottom to
        // prove that it opens at the top again.
        running.VerticalNormalizedPosition = 0;
        game.Stage.Tap("jobsboard_show_mission_offers");
        // Three hours are longer than the longest seeded mission, which takes 112 minutes.
        game.Advance(TimeSpan.FromHours(3));
        game.Stage.Tap("jobsboard_show_active_missions");
        Assert.Equal(1, running.VerticalNormalizedPosition);
        game.Stage.Picture($"running-{language}");
        string take = game.Get<ILocalization>().GetText("jobsboard_mission_complete");
        game.Stage.Click(game.Stage.Labels().First(label => label.Text == take));
        game.RunUntil<RewardState>();
        game.Stage.RunFor(1);
        game.Stage.Picture($"job-reward-{language}");
        game.Stage.Tap("general_take");
        Assert.IsType<ActiveMissionsState>(game.Window);

        // One reward was taken alone, so this button collects the remaining four at once.
        game.Stage.Tap("jobsboard_mission_take_all");
        game.RunUntil<RewardState>();
        Assert.Empty(game.Get<IAvanpostModel>().ActiveMissions);
        game.Stage.RunFor(1);
        // With nothing left to collect, the button for all rewards must be gone as well.
        Assert.DoesNotContain(game.Get<ILocalization>().GetText("jobsboard_mission_complete_all"), game.Stage.Texts());
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void When_the_list_of_running_jobs_opens_a_job_that_was_ended_early_is_at_the_top()
    {
        using TestClient game = NoticeBoard.Visit();
        game.Stage.Tap("avanpost_entry_label_jobsboard");
        game.Stage.Tap("jobsboard_show_active_missions");
        IAvanpostModel outpost = game.Get<IAvanpostModel>();
        // Picks the job that ends last, because it has the least reason to be at the top before it
        // is completed early.
        IActiveMissionModel last = outpost.ActiveMissions.MaxBy(job => job.CompleteTime)!;
        TimeSpan left = TimeSpan.FromTicks(last.CompleteTime - game.Stage.TimeProvider.GetLocalNow().Ticks);
        // The price depends on the time left. The reward is not taken yet, otherwise the job would
        // disappear from the list.
        outpost.ForceCompleteMission(last, outpost.GetForceCompliteMissionPrice(left), completeAndTake: false);
        game.Settle();

        // The list is left and opened again, since its order is checked at the moment of opening.
        game.Stage.Tap("jobsboard_show_mission_offers");
        game.Stage.Tap("jobsboard_show_active_missions");
        // A larger Y is higher on the screen, so the maximum is the topmost card.
        ActiveMissionView top = game.Stage.Views<ActiveMissionView>().Where(job => job.IsShown()).MaxBy(job => job.Transform.Position.Y)!;
        Assert.Contains(game.Get<ILocalization>().GetText($"{last.Key}_name"), top.Words());
    }

    [Fact]
    public void On_the_job_board_a_job_in_a_bought_slot_is_above_the_locked_ones()
    {
        using TestClient game = NoticeBoard.Visit();
        game.Stage.Tap("avanpost_entry_label_jobsboard");
        IAvanpostModel outpost = game.Get<IAvanpostModel>();
        outpost.UnlockMissionsSlot(outpost.AvailableMissions.First(job => job.IsLocked));
        game.Settle();

        // Single also requires that exactly one locked card is still visible after the purchase.
        float locked = game.Stage.Views<BlockedMissionView>().Single(job => job.IsShown()).Transform.Position.Y;
        // Hidden cards pass without a comparison, because their position means nothing to the
        // player.
        Assert.All(game.Stage.Views<AvailableMissionView>(), job => Assert.True(!job.IsShown() || job.Transform.Position.Y > locked));
    }

    [Fact]
    public void A_badge_in_the_town_and_on_the_job_board_shows_that_a_reward_can_be_collected()
    {
        using TestClient game = NoticeBoard.Visit();
        string flag = game.Get<ILocalization>().GetText("jobsboard_mission_completed");
        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(0.5);
        // Enters the job board straight from the town, where the mission that ended a minute ago
        // must already be announced.
        game.EnterBuilding(BuildingType.Missions);
        game.Stage.Picture("board-reward");
        Assert.Contains(flag, game.Stage.Views<AvailableMissionsWindowView>().Single().Words());

        game.Stage.Tap("jobsboard_show_active_missions");
        game.Stage.Tap("jobsboard_mission_complete");
        game.RunUntil<RewardState>();
        game.Stage.RunFor(1);
        game.Stage.Tap("general_take");
        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(0.5);
        BuildingView board = game.ScrollTo(BuildingType.Missions);
        // The only finished mission has been collected, and the next one still needs 2.9 minutes.
        Assert.DoesNotContain(flag, board.Words());

        // Three minutes are just enough for the second mission, while the third one needs 24.
        game.Advance(TimeSpan.FromMinutes(3));
        game.Stage.RunFor(0.1);
        game.Stage.Picture("town-reward");
        // The badge must appear on the building that is already in view, without entering it
        // again.
        Assert.Contains(flag, board.Words());
    }

    [Fact]
    public void If_the_connection_is_lost_while_a_job_is_open_the_player_can_still_accept_the_job()
    {
        using TestClient game = NoticeBoard.Visit();
        game.Stage.Tap("avanpost_entry_label_jobsboard");
        game.Stage.Tap("jobsboard_job_detail");
        game.Stage.Tap("jobsboard_squad_fill");
        game.CutAndReconnect();
        game.Stage.RunFor(1);

        // After the reconnection the job is opened and its squad filled again from the board.
        game.Stage.Tap("jobsboard_job_detail");
        game.Stage.Tap("jobsboard_squad_fill");
        game.Stage.Tap("jobsboard_squad_send");
        game.Settle();

        // Four seeded jobs and one new one: the interrupted attempt must not have sent a second
        // squad.
        Assert.Equal(5, game.Get<IAvanpostModel>().ActiveMissions.Count);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_window_of_a_job_warns_the_player_if_only_one_car_is_left()
    {
        using TestClient game = NoticeBoard.Visit();
        string note = game.Get<ILocalization>().GetText("jobsboard_squad_last_car");
        game.Stage.Tap("avanpost_entry_label_jobsboard");
        game.Stage.Tap("jobsboard_job_detail");
        game.Stage.Tap("jobsboard_squad_fill");
        // More than one car is still free at this point, so the warning must not appear too early.
        Assert.DoesNotContain(note, game.Stage.Texts());

        // Sending this squad uses up a car and leaves only one for the next job.
        game.Stage.Tap("jobsboard_squad_send");
        game.Settle();
        game.Stage.RunFor(0.5);
        game.Stage.Tap("jobsboard_job_detail");
        game.Stage.Picture("job-last-car");
        Assert.Contains(note, game.Stage.Texts());
    }

    [Fact]
    public void After_the_daily_limit_is_reached_all_jobs_are_locked()
    {
        using TestClient game = NoticeBoard.Visit(more: seed => seed.Player.Avanpost.MissionsCounter = 1000);
        game.Stage.Tap("avanpost_entry_label_jobsboard");
        game.Stage.Picture("board-limit");
        game.Stage.Tap("jobsboard_job_overlimit");
        // Tapping a locked job must not open it.
        Assert.IsType<AvailableMissionsState>(game.Window);

        game.Stage.Tap("jobsboard_refresh_manual");
        game.Stage.Picture("board-limit-refresh");
        Assert.Contains(game.Get<ILocalization>().GetText("jobsboard_mission_force_refresh_overlimit"), game.Stage.Texts());
        game.Stage.Tap("question_not_now");

        // The next day lifts the limit, so the same board lets the player open a job again.
        game.Advance(TimeSpan.FromDays(1));
        game.Stage.Tap("jobsboard_job_detail");
        Assert.IsType<MissionInfoState>(game.Window);
    }

    [Fact]
    public void New_jobs_arrive_on_the_job_board_after_some_time_or_immediately_for_gems()
    {
        using TestClient game = NoticeBoard.Visit();
        game.Stage.Tap("avanpost_entry_label_jobsboard");
        var outpost = game.Get<IAvanpostModel>();

        // Copies the list, because the model replaces its content and the old jobs are needed for
        // the comparison.
        IAvailableMissionModel[] old = [.. outpost.AvailableMissions];
        game.Stage.Tap("jobsboard_refresh_manual");
        game.Stage.Picture("board-refresh");
        game.Stage.Tap("yes");
        game.Settle();
        Assert.Empty(outpost.AvailableMissions.Intersect(old));

        old = [.. outpost.AvailableMissions];
        // Goes one second past the delivery, so with ten minutes left the clock moves by 10:01.
        game.Advance(outpost.DeliveryTimer.TimeLeft + TimeSpan.FromSeconds(1));
        // The client first needs some frames to notice that the timer has run out; then Settle
        // waits for the new jobs.
        game.RunFrames(3);
        game.Settle();
        Assert.Empty(outpost.AvailableMissions.Intersect(old));
        // Each job in the model must have a visible card, so no old card may remain and no new one
        // may be missing.
        Assert.Equal(outpost.AvailableMissions.Count, game.Stage.Views<MissionDescriptionView>().Count(card => card.IsShown()));
    }

    [Fact]
    public void The_card_of_a_job_in_progress_offers_the_cheapest_option_to_complete_the_job_immediately()
    {
        using TestClient game = NoticeBoard.Visit(installers: new WatchedAds().Installer);
        game.Stage.Tap("avanpost_entry_label_jobsboard");
        game.Stage.Tap("jobsboard_show_active_missions");
        game.Stage.Picture("running-films");

        string[][] cards = [.. game.Stage.Views<ActiveMissionView>().Where(card => card.IsShown()).Select(card => card.Words())];
        // The last word of a card is its offer. The ended job gives its reward, the one with 2.9
        // minutes left is free, and those with 24 and 112 minutes need a film.
        Assert.Equal(["Take the reward", "Free", "Watch", "Watch"], cards.Select(words => words[^1]));

        game.Stage.Tap("jobsboard_mission_timeskip");
        game.Settle();
        // The skipped job was the free one, and it must have left the list of active missions.
        Assert.DoesNotContain(game.Get<IAvanpostModel>().ActiveMissions, job => job.Key == "mission_odd_2");
    }

    [Fact]
    public void Factions_are_hidden_until_the_player_has_met_them()
    {
        using TestClient game = NoticeBoard.Visit(more: seed =>
        {
            seed.Player.Avanpost.FameLevel.AddPoints(60);
            // The points are far more than needed, so this faction reaches its highest level and
            // shows the matching text.
            seed.Player.Avanpost.GetOrAddFaction("faction_newage").RelationShipLevel.AddPoints(1_000_000);
        });
        game.Stage.Tap("avanpost_entry_label_jobsboard");
        game.Stage.Tap("jobsboard_factions_open");
        game.Stage.Picture("factions");
        Assert.Contains(game.Get<ILocalization>().GetText("jobsboard_faction_level_max"), game.Stage.Texts());

        // Compares both lists in order: an item may be visible only if its faction is available.
        // The first two item views are left out of the comparison.
        Assert.Equal(
            game.Get<IAvanpostModel>().Factions.Select(faction => faction.IsAvailable.Value),
            game.Stage.Views<FactionItemView>().Skip(2).Select(item => item.IsShown()));
    }
}
