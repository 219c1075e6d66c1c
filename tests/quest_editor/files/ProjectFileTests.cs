
namespace Brassfold.Cinderlot.Model.Quests.Tests.Files;

[Trait("Category", "Content")]
public sealed class ProjectFileTests : IDisposable
{
    private readonly ProjectFolder folder = new() { Project = ProjectFolder.Story, Layout = ProjectFolder.StoryLayout };

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Saving_the_unchanged_game_project_does_not_change_its_files()
    {
        using (TestEditor editor = folder.StartEditor()) editor.Save();

        AssertSame("QuestProject.json", ProjectFolder.Story, folder.Project);
        AssertSame("QuestEditorProject.json", ProjectFolder.StoryLayout, folder.Layout);

        static void AssertSame(string file, string written, string saved)
        {
            int line = 1 + written.Split('\n').Zip(saved.Split('\n')).TakeWhile(lines => lines.First == lines.Second).Count();
            Assert.True(
                written == saved,
                $"{file}({line}): the quest editor writes this in another way. After a change by hand, open it there and save it once");
        }
    }

    [Fact]
    public void A_changed_text_changes_only_its_own_line_in_the_file()
    {
        string before;
        using (TestEditor editor = folder.StartEditor())
        {
            editor.Save();
            before = folder.Project;
            editor.Selector.All[0].Nodes[0].SetName("Ein neuer Name für \"Dial\"'s Gespräch, по-русски");
            editor.Save();
        }

        string[] changed = [.. folder.Project.Split('\n').Except(before.Split('\n'))];
        Assert.Equal(["""          "Name": "Ein neuer Name für \"Dial\"'s Gespräch, по-русски","""], changed);
        Assert.Equal(before.Split('\n').Length, folder.Project.Split('\n').Length);
    }
}
