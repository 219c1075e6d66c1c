
namespace Brassfold.Cinderlot.Model.Quests.Tests.Files;

[Trait("Category", "Content")]
public sealed class ProjectFileTests : IDisposable
{
    private readonly ProjectFolder folder = new() { Project = ProjectFolder.Story, Layout = ProjectFolder.StoryLayout };

    public void Dispose() => folder.Dispose();

    [Fact]
    public void The_games_own_story_is_saved_as_it_was_loaded()
    {
        using (TestEditor editor = folder.StartEditor()) editor.Save();

        Assert.Equal(ProjectFolder.Story, folder.Project);
        Assert.Equal(ProjectFolder.StoryLayout, folder.Layout);
    }

    [Fact]
    public void A_changed_word_is_a_changed_line()
    {
        using (TestEditor editor = folder.StartEditor())
        {
            Builder.INode node =
                editor.Selector.All.Single(quest => quest.Target.LocalID == 2971).Nodes.Single(node => node.Name.Value == "20 Dial");
            node.SetName("Ein neuer Name für \"Dial\"'s Gespräch, по-русски");
            editor.Save();
        }

        string[] changed = [.. folder.Project.Split('\n').Except(ProjectFolder.Story.Split('\n'))];
        Assert.Equal(["""          "Name": "Ein neuer Name für \"Dial\"'s Gespräch, по-русски","""], changed);
        Assert.Equal(ProjectFolder.Story.Split('\n').Length, folder.Project.Split('\n').Length);
    }
}
