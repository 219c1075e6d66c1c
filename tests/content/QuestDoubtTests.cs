using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Tests.Rules.Story;
using Cinderlot.ContentCompiler;
using Data;

namespace Cinderlot.Content.Tests;

/// <summary>When a designer is warned of a quest that would hold the player up, and when that would only annoy him.</summary>
public sealed class QuestDoubtTests
{
    private static readonly KeyCatalogue Keys = new(new Dictionary<string, byte[]>
    {
        ["QuestItems.csv"] = "Key,Category\nhorn,QuestItems\nstamp,QuestItems\nmedkit,Consumables"u8.ToArray(),
        ["CraftItemRecipes.csv"] = "KeyRecipe,IngredientKey\nrecipe_manual,stamp"u8.ToArray(),
    });

    [Theory]
    [InlineData("talk pay?Soft>=5", 1)]
    [InlineData("talk pay?Soft>=5 no", 0)]
    [InlineData("talk hello; talk well; talk pay?Soft>=5", 3)]
    [InlineData("talk pay?Soft>=5 beg!Soft<5", 0)]
    [InlineData("talk pay?Soft>=5 beg?Soft<6", 0)]
    [InlineData("talk pay?Soft>=5 beg?Soft<4", 1)] // whoever has 4
    [InlineData("talk pay?Soft>=0", 0)]
    [InlineData("talk pay?Soft>=5 heal?medkit>=1", 1)]
    [InlineData("talk pay?Soft>=5?medkit>=1 beg?Soft<5", 1)] // whoever is rich and has none
    [InlineData("talk pay?Soft>=5?medkit>=1 beg?Soft<5 sigh!medkit<1", 0)]
    [InlineData("talk boast?heroes:Rare>=3 sigh?heroes:Common<3", 1)] // whoever has three common ones
    [InlineData("talk blow?horn>=1", 0)] // only the story gives and takes it
    [InlineData("talk blow?horn>=1 hum?horn<1?Soft>=5", 1)] // whoever has missed it, and is poor
    [InlineData("talk blow!horn>=1 pay?Soft>=5", 1)]
    [InlineData("talk sign?stamp>=1", 1)] // a recipe takes it, too
    public void A_talk_is_doubted_when_all_its_answers_can_be_closed_at_once(string steps, uint doubted)
    {
        Quest quest = QuestScript.Project($"{steps}; exit").Quests.Single();

        Assert.Equal(doubted == 0 ? [] : [doubted], FindLockedTalks(quest));
    }

    [Theory]
    [InlineData("talk pay?Soft>=5 ask; talk aha; exit", 1u)]
    [InlineData("talk pay?Soft>=5 beg!Soft<5; talk earn; exit", 1u)]
    [InlineData("talk pay?Soft>=5 haggle; talk less?Soft>=4 no; exit", 1u, 2u)] // whoever has neither
    public void An_answer_that_only_comes_back_to_the_question_leads_nobody_out(string steps, params uint[] doubted)
    {
        Quest quest = QuestScript.Project(steps).Quests.Single();
        quest.Nodes[1].Transitions[0].TargetNodeID = 3;
        Assert.Empty(FindLockedTalks(quest));

        quest.Nodes[2].Transitions[^1].TargetNodeID = 1;
        Assert.Equal(doubted, FindLockedTalks(quest));
    }

    [Theory]
    [InlineData("on stage:2>=30; exit", false)]
    [InlineData("on stage:2>=31; exit", true)]
    [InlineData("on stage:1>=10; exit", true)]
    [InlineData("on stage:1<10; exit", false)]
    [InlineData("on town stage:2>=31; exit", true)]
    [InlineData("on town; on stage:2>=31; exit", false)] // it never ends, but has begun
    public void A_quest_is_doubted_when_it_never_starts(string steps, bool isDoubted)
    {
        Project project = QuestScript.Project(steps, "on town; talk yes; exit");
        Quest quest = project.Quests[0];

        Assert.Equal(isDoubted, new QuestStarts(project).Check(quest, quest.Nodes[0]).Any());
    }

    private static IEnumerable<uint> FindLockedTalks(Quest quest) =>
        from talk in quest.Nodes
        where talk.Kind == NodeTypeEnum.Menu && new LockedTalks(Keys).MayLock(talk, new QuestGraph(quest))
        select talk.LocalID;
}
