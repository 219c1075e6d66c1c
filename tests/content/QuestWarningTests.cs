using System.Text;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Tests.Rules.Story;
using Cinderlot.ContentCompiler;
using Data;

namespace Cinderlot.Content.Tests;

/// <summary>Checks which quests cause a warning, for example because the player could get stuck.</summary>
public sealed class QuestWarningTests
{
    private static readonly KeyCatalogue Keys = new(new Dictionary<string, byte[]>
    {
        ["QuestItems.csv"] = Encoding.UTF8.GetBytes(
            "Key,Category\nhorn,QuestItems\nstamp,QuestItems\nmedkit,Consumables"
            + string.Concat(Enumerable.Range(0, 30).Select(number => $"\nhorn{number},QuestItems"))),
        ["CraftItemRecipes.csv"] = "KeyRecipe,IngredientKey\nrecipe_manual,stamp"u8.ToArray(),
    });

    [Theory]
    [InlineData("talk pay?Soft>=5", 1)]
    [InlineData("talk pay?Soft>=5 no", 0)]
    [InlineData("talk hello; talk well; talk pay?Soft>=5", 3)]
    [InlineData("talk pay?Soft>=5 beg!Soft<5", 0)]
    [InlineData("talk pay?Soft>=5 beg?Soft<6", 0)]
    [InlineData("talk pay?Soft>=5 beg?Soft<4", 1)] // a player with 4 coins can select neither option
    [InlineData("talk pay?Soft>=0", 0)]
    [InlineData("talk pay?Soft>=5 heal?medkit>=1", 1)]
    [InlineData("talk pay?Soft>=5?medkit>=1 beg?Soft<5", 1)] // a player with 5 coins but without a medkit can select neither option
    [InlineData("talk pay?Soft>=5?medkit>=1 beg?Soft<5 sigh!medkit<1", 0)]
    [InlineData("talk boast?heroes:Rare>=3 sigh?heroes:Common<3", 1)] // a player with three common heroes can select neither option
    [InlineData("give horn=1; talk blow?horn>=1 hum?horn<1?Soft>=5", 2)] // a player with neither the horn nor 5 coins can select no option
    [InlineData("give horn=1; talk blow!horn>=1 pay?Soft>=5", 2)]
    [InlineData("give horn=1; talk blow!horn>=1 both?horn>=1?Soft>=5", 0)]
    public void A_dialogue_causes_a_warning_if_all_its_options_can_be_unavailable_at_once(string steps, uint expected)
    {
        Project project = QuestScript.Project($"{steps}; exit");

        Assert.Equal(expected == 0 ? [] : [expected], FindLockedDialogues(project));
    }

    /// <param name="steps">The steps of quest 1. Quest 2 gives the player the horn at stage 20, and quest 3 waits for that stage.</param>
    [Theory]
    [InlineData("give horn=1; talk blow?horn>=1", false)]
    [InlineData("talk blow?horn>=1; give horn=1 @10", true)]
    [InlineData("promise horn=1; talk blow?horn>=1", true)] // the player gets the horn only at the end of the quest
    [InlineData("on stage:2>=20; talk blow?horn>=1", false)]
    [InlineData("on stage:2>=10; talk blow?horn>=1", true)]
    [InlineData("on stage:2<20; talk blow?horn>=1", true)]
    [InlineData("on stage:3>=10; talk blow?horn>=1", false)]
    [InlineData("talk blow?horn>=1", true)]
    [InlineData("give stamp=1; talk sign?stamp>=1", true)] // the player may have used the stamp for a recipe
    public void A_dialogue_causes_a_warning_if_an_option_requires_a_quest_item_that_the_story_has_not_given_yet(
        string steps, bool isExpected)
    {
        Project project = QuestScript.Project($"{steps}; exit", "on town; give horn=1; exit", "on stage:2>=20; exit");

        Assert.Equal(isExpected, FindLockedDialogues(project).Any());
    }

    [Theory]
    [InlineData("talk pay?Soft>=5 ask; talk aha; exit", 1u)]
    [InlineData("talk pay?Soft>=5 beg!Soft<5; talk earn; exit", 1u)]
    [InlineData("talk pay?Soft>=5 haggle; talk less?Soft>=4 no; exit", 1u, 2u)] // a player with 3 coins cannot leave the two dialogues
    public void A_dialogue_still_causes_a_warning_if_its_only_available_option_leads_back_to_the_question(
        string steps, params uint[] expected)
    {
        Project project = QuestScript.Project(steps);
        Quest quest = project.Quests.Single();
        quest.Nodes[1].Transitions[0].TargetNodeID = 3;
        Assert.Empty(FindLockedDialogues(project));

        quest.Nodes[2].Transitions[^1].TargetNodeID = 1;
        Assert.Equal(expected, FindLockedDialogues(project));
    }

    /// <summary>With thirty items, the number of combinations is far too high to try them all.</summary>
    /// <param name="options">The pattern of the dialogue options, which is repeated for thirty items.</param>
    [Theory]
    [InlineData("blow{0}?horn{0}>=1", "")]
    [InlineData("pay{0}?thing{0}>=3 beg{0}?thing{0}<3", "")]
    [InlineData("ask{0}?thing{0}>=3?horn{0}>=1 wonder{0}?thing{0}<3", " pay?Soft>=5 beg!Soft<5")]
    public void A_dialogue_with_many_conditions_is_checked_quickly(string options, string exits)
    {
        Project project = QuestScript.Project($"give {Thirty("horn{0}=1")}; talk {Thirty(options)}{exits}; exit");
        if (exits != "")
            foreach (Transition way in project.Quests[0].Nodes[2].Transitions.SkipLast(2)) way.TargetNodeID = 2;

        Assert.Empty(FindLockedDialogues(project));

        static string Thirty(string words) =>
            string.Join(' ', Enumerable.Range(0, 30).Select(number => words.Replace("{0}", $"{number}")));
    }

    [Theory]
    [InlineData("on jar>=1; take jar=1", false)]
    [InlineData("on jar>=1; take jar=5", true)]
    [InlineData("on jar<9; take jar=5", true)]
    [InlineData("talk give?jar>=5 fill?jar>=1; take jar=5", true)] // players who select "fill" may have fewer than 5 jars
    [InlineData("on jar>=5; on town; take jar=2; take jar=3", false)]
    [InlineData("talk give?jar>=5; take jar=5; take jar=1", true)]
    [InlineData("on jar>=1; give jar=4; take jar=5", false)]
    [InlineData("on soft>=5; take Soft=5", false)]
    [InlineData("on jar>=1; take jar=1; talk more; back 2; exit", true)] // the quest returns to node 2 and takes the jar a second time
    public void A_quest_causes_a_warning_if_it_takes_items_that_the_player_may_not_have(string steps, bool isExpected)
    {
        Quest quest = QuestScript.Project($"{steps}; exit").Quests.Single();

        Assert.Equal(isExpected, quest.Nodes.Where(node => node.Kind == NodeTypeEnum.ConsumeItems).Any(HasWarning));

        bool HasWarning(Node node) => ItemRemovals.Check(node, new QuestGraph(quest)).Any();
    }

    [Theory]
    [InlineData("on stage:2>=30; exit", false)]
    [InlineData("on stage:2>=31; exit", true)]
    [InlineData("on stage:1>=10; exit", true)]
    [InlineData("on stage:1<10; exit", false)]
    [InlineData("on town stage:2>=31; exit", true)]
    [InlineData("on town; on stage:2>=31; exit", false)] // the quest starts in town, and only its second step waits forever
    public void A_quest_causes_a_warning_if_it_never_starts(string steps, bool isExpected)
    {
        Project project = QuestScript.Project(steps, "on town; talk yes; exit");
        Quest quest = project.Quests[0];

        Assert.Equal(isExpected, new QuestStarts(project).Check(quest, quest.Nodes[0]).Any());
    }

    /// <param name="isExpected">Whether the waiting node causes a warning.</param>
    /// <param name="before">The steps from a dialogue at the outpost to the waiting node.</param>
    /// <param name="transitions">The conditions of each transition that leaves the waiting node.</param>
    [Theory]
    [InlineData(false, "log told", "picked:1")]
    [InlineData(true, "log told", "picked:2")] // the condition names quest 2 instead of this quest
    [InlineData(true, "log told", "medkit>=5")]
    [InlineData(false, "log told", "medkit>=5", "picked:1")]
    [InlineData(true, "log told", "medkit>=5 picked:1")]
    [InlineData(false, "log told", "medkit>=5 picked:1", "medkit<5 picked:1")]
    [InlineData(false, "log told", "Soft>=500", "Soft>=100 Soft<500", "Soft<100")]
    [InlineData(false, "give horn=1; log told", "horn>=1")]
    [InlineData(true, "mark chip land 1,1", "reach:chip")]
    [InlineData(false, "on reach:chip; talk hey; log told", "town")]
    [InlineData(false, "on reach:chip; fight squad; on lose; log told", "town")]
    [InlineData(true, "log told", "town")] // the player is still at the outpost and needs a reply there
    [InlineData(true, "on reach:chip; log told", "town medkit>=5")]
    public void A_warning_is_reported_if_a_side_quest_may_have_no_dialogue_for_a_player_who_returns_to_the_outpost(
        bool isExpected, string before, params string[] transitions)
    {
        Project drafts = QuestScript.Project(transitions.Select(way => $"1: on picked:1; talk yes; {before}; on {way}; exit"));
        Quest sideQuest = drafts.Quests[0];
        Node wait = sideQuest.Nodes[^3];
        wait.Transitions.Add(drafts.Quests.Skip(1).SelectMany(draft => draft.Nodes[^3].Transitions));

        var graph = new QuestGraph(sideQuest);
        HashSet<string> given = new StoryItems(drafts, Keys).GivenBefore(wait, graph);
        Assert.Equal(isExpected, SideQuestReplies.CanLackReply(wait, sideQuest, graph, given));
    }

    private static IEnumerable<uint> FindLockedDialogues(Project project)
    {
        var storyItems = new StoryItems(project, Keys);
        return
            from quest in project.Quests
            from dialogue in quest.Nodes
            let graph = new QuestGraph(quest)
            where dialogue.Kind == NodeTypeEnum.Menu && LockedDialogues.CanLock(dialogue, graph, storyItems.GivenBefore(dialogue, graph))
            select dialogue.LocalID;
    }
}
