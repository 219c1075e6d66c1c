using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Quests.Client;
using Brassfold.Cinderlot.View.Currencies;
using Brassfold.Cinderlot.View.Quests.QuestDialogue;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Cinderlot.Client.View.Tests.Map;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Quests;

public sealed class DialogueBackgroundTests
{
    [Theory]
    [InlineData("location_craterlake", "lake/0", "lakebed/0", "craters/0")] // one of the backgrounds of this location
    [InlineData(null, "town/back")]
    public void The_background_of_a_dialogue_matches_the_location(string? location, params string[] pictures)
    {
        using TestClient game = location is null ? TownVisit.Enter() : MapVisit.To(location);
        var quests = game.Get<IQuestManagerInternal>();

        quests.SetDialogueOptions([new Option(1, "close", "", [])]);
        quests.StartDialogue();
        game.Stage.RunFor(1);
        game.Stage.Picture($"dialogue-in-{location ?? "town"}");

        IEnumerable<Image> scenery = game.Stage.Views<SpeakerView>().Single().GetAllInChildren<Image>().Where(image => image.IsShown());
        Assert.Contains(scenery, image => pictures.Any(picture => image.Sprite?.Name.EndsWith(picture) == true));
    }

    [Fact]
    public void If_a_dialogue_opens_while_coins_are_flying_it_covers_them()
    {
        using TestClient game = TownVisit.Enter();
        var quests = game.Get<IQuestManagerInternal>();
        game.Get<ICurrencyRecieverMediatorViewModel>().Recieve(new(CurrencyEnum.Soft, 8000));
        quests.SetDialogueOptions([new Option(1, "close", "", [])]);
        quests.StartDialogue();
        game.Stage.RunFor(0.6);
        game.Stage.Picture("dialogue-over-coins");

        Assert.True(OrderOf<FlyingCurrenciesView>().CompareTo(OrderOf<QuestDialogueWindowView>()) < 0);

        (SortingLayer, int) OrderOf<T>() where T : Component
        {
            Canvas canvas = game.Stage.Views<T>().Single().Get<Canvas>()!;
            return (canvas.SortingLayer, canvas.SortingOrder);
        }
    }
}
