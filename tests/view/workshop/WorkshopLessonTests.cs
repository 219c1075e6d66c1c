using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Warehouse;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Workshop;

public sealed class WorkshopLessonTests
{
    [Fact]
    public void A_newcomer_is_shown_around_and_makes_his_first_vest()
    {
        using TestClient game = TestClient.Watch(
            seed => seed.Rich().PastTutorials(TutorialGroupEnum.workshop, TutorialGroupEnum.equipmentcraft).OpenTown().Supply());
        game.EnterWorkshop();

        Assert.Equal(Enumerable.Range(1, 4).Select(stage => $"tutorial_workshop_2_s{stage}"), game.Learn("lesson-workshop"));
    }
}
