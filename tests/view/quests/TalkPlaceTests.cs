using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Quests.Client;
using Brassfold.Cinderlot.View.Quests.QuestDialogue;
using Cinderlot.Client.View.Tests.Downtown;
using Cinderlot.Client.View.Tests.Map;

namespace Cinderlot.Client.View.Tests.Quests;

public sealed class TalkPlaceTests
{
    [Theory]
    [InlineData("location_craterlake", "lake/0", "lakebed/0", "craters/0")] // one of the grounds of that land
    [InlineData(null, "town/back")]
    public void People_talk_before_the_place_where_they_stand(string? land, params string[] pictures)
    {
        using TestClient game = land is null ? Town.Visit() : MapVisit.To(land);
        var quests = game.Get<IQuestManagerInternal>();

        quests.SetDialogueOptions([new Option(1, "close", "", [])]);
        quests.StartDialogue();
        game.Stage.RunFor(1);
        game.Stage.Picture($"talk-in-{land ?? "town"}");

        IEnumerable<Image> scenery = game.Stage.Views<SpeakerView>().Single().GetAllInChildren<Image>().Where(image => image.IsShown());
        Assert.Contains(scenery, image => pictures.Any(picture => image.Sprite?.Name.EndsWith(picture) == true));
    }
}
