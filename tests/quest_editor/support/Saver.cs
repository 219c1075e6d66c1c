using System.Diagnostics;
using QuestData = Data;

namespace Brassfold.Cinderlot.Model.Quests.Tests;

/// <summary>Runs a process that saves a project again and again, with alternating names of a quest, until it is killed.</summary>
internal static class Saver
{
    public static Process Start(string projectFile) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(Saver).Assembly.Location, projectFile])
        {
            RedirectStandardOutput = true,

            // Otherwise, each killed process would leave its diagnostics pipe in the temporary folder.
            Environment = { ["DOTNET_EnableDiagnostics"] = "0" },
        })!;

    private static async Task Main(string[] args)
    {
        var project = await Storage.ReadAsync<QuestData.Project>(args[0]);
        QuestData.Quest quest = project.Quests.Single(quest => quest.LocalID == 2971);
        for (bool renamed = true; ; renamed = !renamed)
        {
            quest.Name = renamed ? "The Lorry" : "The Water Truck";
            await Storage.WriteAsync(args[0], project);
            if (renamed) Console.WriteLine("Saving");
        }
    }
}
