using Brassfold.Cinderlot.Model.Fsm.Avanpost;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Downtown;
using Cinderlot.Client.View.Tests.Town;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Outpost;

[TakesLong]
public sealed class OutpostTutorialTests
{
    [Theory]
    [InlineData(true, 17)]
    [InlineData(false, 11)]
    public void Both_variants_of_the_job_tutorial_lead_the_player_to_the_first_job(bool isLong, int lines)
    {
        using TestClient game =
            TestClient.Watch(seed => seed.OpenTown().Squad(level: 5).FillTavern(8), isLong ? TutorialGroups.Long : TutorialGroups.Guided);
        game.Stage.Click(game.ScrollTo(BuildingType.Missions).GetInChildren<BuildingSigns>()!.NameText);

        Assert.Equal(lines, game.PlayTutorial($"tutorial-jobs-{isLong}").Length);

        // The window can be used after the player has taken the gift at the end of the tutorial.
        game.Stage.Tap("general_take");
        game.Stage.Tap("jobsboard_squad_fill");
        game.Stage.RunFor(1);
        game.Stage.Tap("jobsboard_squad_send");
        game.Settle();
        game.Stage.Tap("jobsboard_show_active_missions");
        Assert.Equal(["tutorial_jobsactive_s1"], game.PlayTutorial($"tutorial-running-{isLong}"));
    }

    [Fact]
    public void The_outpost_tutorial_leads_the_player_to_the_list_of_people()
    {
        using TestClient game = TestClient.Watch(seed => seed.OpenTown());
        game.Stage.Click(game.ScrollTo(BuildingType.Avanpost).GetInChildren<BuildingSigns>()!.NameText);

        string[] lines = game.PlayTutorial("tutorial-outpost");

        Assert.Equal(["tutorial_avanpost_s1", "tutorial_avanpost_s2"], lines);
        Assert.IsType<NpcState>(game.Window);
    }

    [Fact]
    public void If_the_connection_is_lost_in_the_list_of_people_the_outpost_tutorial_does_not_start_again()
    {
        using TestClient game = TestClient.Watch(seed => seed.OpenTown());
        var overlay = game.Get<ITutorialOverlayModel>();
        game.Stage.Click(game.ScrollTo(BuildingType.Avanpost).GetInChildren<BuildingSigns>()!.NameText);
        game.RunUntil(() => overlay.Areas.Count > 0);
        game.Stage.RunFor(1);
        game.ClickTarget();
        game.RunUntil<NpcState>();

        game.CutAndReconnect();
        game.Stage.RunFor(1);

        Assert.IsType<NpcState>(game.Window);
        Assert.Null(overlay.MessageKey.Value);
    }
}
