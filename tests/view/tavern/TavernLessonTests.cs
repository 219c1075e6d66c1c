using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Tavern;

public sealed class TavernLessonTests
{
    [Fact]
    public void The_short_lesson_about_the_hall_leads_to_the_recruits()
    {
        using TestClient game = TestClient.Watch(seed => seed.OpenTown().Regulars());
        game.EnterTavern();

        Assert.Equal(["tutorial_bar_2_s1", "tutorial_bar_2_s2", "tutorial_bar_2_s3"], game.Learn("lesson-tavern"));
        Assert.IsType<TavernAvailableMercenariesState>(game.Window);
    }
}
