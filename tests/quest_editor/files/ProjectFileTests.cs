namespace Brassfold.Cinderlot.Model.Quests.Tests.Files;

public sealed class ProjectFileTests : IDisposable
{
    private readonly ProjectFolder folder = new();

    [Fact]
    public void The_games_own_story_is_saved_as_it_was_loaded()
    {
        File.WriteAllText(folder.ProjectFile, ProjectFolder.Story);

        folder.Save(folder.Load());

        Assert.Equal(ProjectFolder.Story, File.ReadAllText(folder.ProjectFile));
    }

    public void Dispose() => folder.Dispose();
}
