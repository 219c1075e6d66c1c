using Brassfold.Cinderlot.Model.Quests.Builder;

namespace Brassfold.Cinderlot.Model.Quests.Tests.Editing;

public sealed class ScreensTests : IDisposable
{
    private const ushort LotThirtyOne = 655;
    private const ushort WaterTruck = 2971;

    private readonly ProjectFolder folder = new() { Project = ProjectFolder.Story, Layout = ProjectFolder.StoryLayout };
    private readonly TestEditor editor;

    public ScreensTests() => editor = folder.StartEditor();

    public void Dispose()
    {
        editor.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void The_open_window_of_a_quest_closes_when_the_user_leaves_the_quest()
    {
        Assert.IsType<SelectorEntryState>(editor.Window);

        editor.Selector.QuestValidationWarnings(LotThirtyOne);
        var warnings = editor.Get<IValidationInfosWindowModel>();
        Assert.IsType<ValidationInfosState>(editor.Window);
        Assert.Equal("Warnings", warnings.Label.Value);
        Assert.Equal(LotThirtyOne, Assert.Single(warnings.CurrentInfos.Value!).QuestID);

        warnings.Close();
        editor.Holder.CreateEvent("{0}", EventTypeEnum.Action, idRequired: false);
        editor.Holder.CreateEvent("{0}", EventTypeEnum.Action, idRequired: false);
        Assert.Equal("Event name \"{0}\" allready exists", editor.CloseError());
        Assert.IsType<EditorEntryState>(editor.Window);

        // When the user leaves the editor, its open window must close, too.
        editor.Editor.ShowValidationErrors();
        editor.Selector.Unselect();
        Assert.IsType<SelectorState>(editor.Screen);
        Assert.IsType<SelectorEntryState>(editor.Window);
    }

    [Fact]
    public void Switching_between_quests_leaves_no_event_listeners_behind()
    {
        editor.Selector.Select(LotThirtyOne);
        editor.Selector.Select(WaterTruck);
        Dictionary<ModelItem, int> before = Listeners.Count(editor.Selector);
        // The open quest has one more listener, because the editor observes only this quest.
        Assert.Equal(before[Find(LotThirtyOne).Name] + 1, before[Find(WaterTruck).Name]);

        for (int round = 0; round < 50; round++)
        {
            editor.Selector.Select(LotThirtyOne);
            editor.Selector.Select(WaterTruck);
        }

        Assert.Equal(before, Listeners.Count(editor.Selector));
    }

    private IQuest Find(ushort id) => editor.Holder.Quests.Single(quest => quest.LocalID == id);
}
