using System.Diagnostics;
using QuestData = Data;

namespace Brassfold.Cinderlot.Model.Quests.Tests;

/// <summary>A program that saves a project, under one name and then under another, until somebody ends it.</summary>
internal static class Saver
{
    public static Process Start(string projectFile) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(Saver).Assembly.Location, projectFile])
        {
            RedirectStandardOutput = true,

            // Otherwise whoever is killed leaves the pipes for his debugger behind.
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
