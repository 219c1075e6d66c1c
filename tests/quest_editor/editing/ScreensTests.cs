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
    public void The_designer_goes_from_the_list_to_a_quest_its_warnings_an_error_and_back()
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

        // A window that is still open goes with its screen.
        editor.Editor.ShowValidationErrors();
        editor.Selector.Unselect();
        Assert.IsType<SelectorState>(editor.Screen);
        Assert.IsType<SelectorEntryState>(editor.Window);
    }

    [Fact]
    public void Nobody_listens_twice_however_often_the_quest_is_changed()
    {
        editor.Selector.Select(LotThirtyOne);
        editor.Selector.Select(WaterTruck);
        Dictionary<ModelItem, int> before = Listeners.Count(editor.Selector);
        Assert.Equal(before[Find(LotThirtyOne).Name] + 1, before[Find(WaterTruck).Name]); // only the open one is followed

        for (int round = 0; round < 50; round++)
        {
            editor.Selector.Select(LotThirtyOne);
            editor.Selector.Select(WaterTruck);
        }

        Assert.Equal(before, Listeners.Count(editor.Selector));
    }

    private IQuest Find(ushort id) => editor.Holder.Quests.Single(quest => quest.LocalID == id);
}
