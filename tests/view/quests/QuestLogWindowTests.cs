using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.View.Quests.QuestLog;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Quests;

public sealed class QuestLogWindowTests : IDisposable
{
    private readonly TestClient game = TownVisit.Enter();

    public QuestLogWindowTests()
    {
        AddQuest(821, "log_260", "location_greatplains", new(CurrencyEnum.Exp, 250), new(ResourceEnum.Scrap, 200));
        AddQuest(5009, "log_20", "location_greatplains", new(CurrencyEnum.Soft, 250), new(ResourceEnum.Parts, 100));
        AddQuest(1691, "log_start", "location_craterlake", new(CurrencyEnum.Soft, 300), new(ResourceEnum.Fuel, 40));
        Quests.UpdateLog(new QuestLog(4100, "quest_4100_title", "quest_4100_log_start", "location_craterlake"));
    }

    private IQuestManagerInternal Quests => game.Get<IQuestManagerInternal>();

    private QuestLogItemView[] Cards => [.. game.Stage.Views<QuestLogItemView>().Where(card => card.IsShown())];

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void Clicking_the_star_of_a_quest_in_the_quest_log_makes_it_the_followed_quest(string language)
    {
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Get<IQuestManager>().ChangeFavoriteQuest(821);
        game.TapImage("notebook");
        game.Stage.Picture($"quest-log-{language}");
        Assert.Equal([true, false, false, false], Cards.Select(IsFollowed));

        game.Stage.Click(Cards[2].GetAllInChildren<Button>()[^1]);
        game.Stage.RunFor(0.1);
        Assert.Equal([false, false, true, false], Cards.Select(IsFollowed));
        Assert.Equal(1691, game.Get<IQuestManager>().FavoriteQuestId.Value);

        string isNew = game.Get<ILocalization>().GetText("general_new");
        game.Stage.Click(Cards[1]);
        game.Stage.RunFor(0.1);
        Assert.Equal([true, false, false, true], Cards.Select(card => card.Words().Contains(isNew)));
        Assert.Equal([false, true, false, false], Cards.Select(IsFollowed));

        static bool IsFollowed(QuestLogItemView card) => card.Get<Button>()!.IsChosen;
    }

    [Fact]
    public void New_quests_are_marked_as_read_when_the_player_closes_the_quest_log_with_Escape()
    {
        string isNew = game.Get<ILocalization>().GetText("general_new");
        game.TapImage("notebook");
        Assert.All(Cards, card => Assert.Contains(isNew, card.Words()));

        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(0.5);
        game.TapImage("notebook");
        Assert.Equal(4, Cards.Length);
        Assert.All(Cards, card => Assert.DoesNotContain(isNew, card.Words()));
    }

    [Fact]
    public void If_a_quest_changes_its_location_it_moves_to_the_new_location_in_the_quest_log()
    {
        game.TapImage("notebook");
        Quests.UpdateLog(new QuestLog(821, "", "", "location_craterlake"));
        game.Stage.RunFor(0.1);
        Assert.Equal(["The Wrong Man", "The Man under the Lake", "Glass", "The Pump"], Cards.Select(card => card.Words()[0]));

        Quests.UpdateLog(new QuestLog(5009, "", "", "location_craterlake"));
        foreach (int id in (int[])[5009, 821, 1691]) Quests.TryRemoveLog(id);
        game.Stage.RunFor(0.1);
        Assert.Equal(["Glass"], Cards.Select(card => card.Words()[0]));
        Assert.Single(game.Stage.Views<QuestLogLocationGroupView>(), group => group.IsShown());

        Quests.TryRemoveLog(4100);
        game.Stage.Picture("quest-log-none");
        Assert.Contains("Nobody needs you. Win a fight on the road, come home, and somebody will.", game.Stage.Texts());
    }

    private void AddQuest(
        int id, string step, string location, KeyValuePair<CurrencyEnum, int> money, KeyValuePair<ResourceEnum, float> stock)
    {
        Quests.UpdateLog(new QuestLog(id, $"quest_{id}_title", $"quest_{id}_{step}", location));
        Quests.UpdateLogReward(id, [], [money], [stock]);
    }
}
