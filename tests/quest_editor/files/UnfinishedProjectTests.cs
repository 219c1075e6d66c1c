namespace Brassfold.Cinderlot.Model.Quests.Tests.Files;

/// <summary>Tests that an unfinished project can be saved and loaded without changes.</summary>
public sealed class UnfinishedProjectTests
{
    public static TheoryData<string, Action<TestEditor>> UnfinishedProjects => new()
    {
        { "a quest without nodes", editor => editor.Selector.Create() },
        {
            "two roots with separate transitions",
            editor =>
            {
                IQuest quest = Create(editor, NodeTypeEnum.Root, NodeTypeEnum.Exit, NodeTypeEnum.Root);
                foreach (INode root in quest.Nodes.Where(node => node is IRootNode))
                {
                    root.CreateTransition();
                    root.Transitions[0].Close(quest.Nodes[1]);
                }
            }
        },
        {
            "a custom event",
            editor =>
            {
                editor.Holder.CreateEvent("siren_heard", EventTypeEnum.Int, idRequired: true);
                ICondition condition = CreateCondition(Create(editor, NodeTypeEnum.Elementary).Nodes[0]);
                condition.SetEvent(editor.Holder.Events[^1]);
                condition.SetEntityID("hill");
                condition.SetValue(3);
            }
        },
        {
            "an option whose transition waits for a battle",
            editor =>
            {
                var dialogue = (IMenuNode)Create(editor, NodeTypeEnum.Menu).Nodes[0];
                dialogue.CreateOption();
                dialogue.Options[0].Transition.Conditions[0].SetEvent(EventFactory.BattleWin);
                dialogue.Options[0].SetLongKey("quest_1_answer");
            }
        },
        {
            "an attempt to delete an event that only options require",
            editor =>
            {
                editor.Selector.Create();
                editor.Holder.DeleteEvent(EventID.MercenaryStatReq.LocalID);
            }
        },
        { "a condition without an event", editor => CreateCondition(Create(editor, NodeTypeEnum.Elementary).Nodes[0]) },
    };

    [Theory]
    [MemberData(nameof(UnfinishedProjects))]
    public void An_unfinished_project_can_be_saved_and_is_unchanged_after_a_restart(string work, Action<TestEditor> doWork)
    {
        using var folder = new ProjectFolder { Project = ProjectFolder.Story };
        using (TestEditor editor = folder.StartEditor())
        {
            doWork(editor);
            editor.Save();
        }
        string saved = folder.Project;
        string layout = folder.Layout;
        Assert.True(saved.Length > ProjectFolder.Story.Length, work);

        using (TestEditor editor = folder.StartEditor()) editor.Save();

        Assert.Equal(saved, folder.Project);
        Assert.Equal(layout, folder.Layout);
    }

    private static IQuest Create(TestEditor editor, params NodeTypeEnum[] nodes)
    {
        editor.Selector.Create();
        IQuest quest = editor.Holder.Quests[^1];
        foreach (NodeTypeEnum kind in nodes) quest.CreateNode(kind);
        return quest;
    }

    private static ICondition CreateCondition(INode node)
    {
        node.CreateTransition();
        node.Transitions[0].CreateCondition();
        return node.Transitions[0].Conditions[0];
    }
}
