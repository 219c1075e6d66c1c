using System.Diagnostics;
using Brassfold.Cinderlot.Model.Quests.Builder;

namespace Brassfold.Cinderlot.Model.Quests.Tests.Files;

public sealed class InterruptedSaveTests : IDisposable
{
    private readonly ProjectFolder folder = new() { Project = ProjectFolder.Story, Layout = ProjectFolder.StoryLayout };

    public void Dispose() => folder.Dispose();

    [Fact]
    public void A_failed_save_shows_an_error_and_does_not_prevent_the_next_save()
    {
        using TestEditor editor = folder.StartEditor();
        editor.Holder.Quests[0].Name.Set("Renamed");

        DirectoryInfo obstacle = Directory.CreateDirectory(folder.ProjectFile + ".new");
        editor.Save();
        Assert.IsType<ErrorState>(editor.Window);
        Assert.Equal(ProjectFolder.Story, folder.Project);

        obstacle.Delete();
        editor.Save();
        Assert.Contains("\"Renamed\"", folder.Project);
    }

    [Fact]
    public void A_save_waits_for_a_build_that_is_reading_the_project()
    {
        using TestEditor editor = folder.StartEditor();
        editor.Holder.Quests[0].Name.Set("Renamed");

        FileStream build = File.OpenRead(folder.ProjectFile); // Windows cannot replace a file while it is being read
        using var end = new Timer(_ => build.Dispose(), null, dueTime: 500, Timeout.Infinite);
        editor.Save();

        Assert.Contains("\"Renamed\"", folder.Project);
    }

    [Fact]
    public void The_project_file_contains_the_last_of_two_saves_in_a_row()
    {
        using TestEditor editor = folder.StartEditor();

        editor.Holder.Quests[0].Name.Set("First");
        editor.Selector.Save();
        editor.Holder.Quests[0].Name.Set("Second");
        editor.Save();
        editor.RunUntil(() => editor.Selector.All[0].Saved.Value);

        Assert.Contains("\"Second\"", folder.Project);
    }

    [Fact]
    public void A_save_while_the_project_is_loading_keeps_all_node_positions()
    {
        using TestEditor editor = folder.StartEditor();
        IQuest before = editor.Holder.Quests[0];

        Task loading = editor.Selector.LoadAsync();
        editor.RunUntil(() => editor.Holder.Quests.FirstOrDefault() is { } quest && quest != before);
        editor.Save();
        editor.Run(loading);

        Assert.Equal(ProjectFolder.StoryLayout, folder.Layout);
    }

    [Fact]
    public void Closing_the_editor_waits_until_both_files_are_saved()
    {
        using (TestEditor editor = folder.StartEditor())
        {
            editor.Holder.Quests[0].Name.Set("Renamed");
            editor.Selector.All[0].UpdatePosition(new(7.5f, 0));
            editor.Selector.Save();
        }

        Assert.Contains("\"Renamed\"", folder.Project);
        Assert.Contains("\"PositionX\": 7.5", folder.Layout);
    }

    [Fact]
    public void The_project_file_is_complete_even_if_the_editor_is_killed_during_a_save()
    {
        string renamed = ProjectFolder.Story.Replace("The Water Truck", "The Lorry");
        for (int time = 0; time < 20; time++)
        {
            using Process saver = Saver.Start(folder.ProjectFile);
            Assert.Equal("Saving", saver.StandardOutput.ReadLine());
            Thread.Sleep(time);
            saver.Kill();
            saver.WaitForExit();

            Assert.True(
                folder.Project == ProjectFolder.Story || folder.Project == renamed, $"Time {time} left {folder.Project.Length} letters");
        }

        using TestEditor editor = folder.StartEditor();
        editor.Save();
    }
}
