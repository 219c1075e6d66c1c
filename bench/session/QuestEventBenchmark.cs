using System.Diagnostics;
using Brassfold.Cinderlot.Lib;
using Brassfold.Cinderlot.Lib.Remoting;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Quests;
using Cinderlot.Tests.Support;
using Google.Protobuf;
using Zelkor.ZelkorLib.Data.Storage;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Bench;

/// <summary>
/// Measures how long the server needs to process an event when 200 quests are active. The event continues one of these quests, and the
/// server sends a push for it. The aim is less than 1 ms.
/// </summary>
internal static class QuestEventBenchmark
{
    private const int QuestCount = 200;
    private const int WarmUpEvents = 5000;
    private const int Events = 5000;

    public static async Task RunAsync()
    {
        IStuff stuff = await LoadWorldWithManyQuests();
        var host = new InMemoryHost(context => new ServerSession(context, stuff));
        await using InMemoryConnection game = await host.LoginAsync(host.AddPlayer());
        await game.CallAsync(nameof(Calls.GetInitializePlayerData));

        List<double> microseconds = [];
        for (int step = 0; step < WarmUpEvents + Events; step++)
        {
            long begun = Stopwatch.GetTimestamp();
            ((ServerSession)game.Session).SetPlayerQuestActivated(step % QuestCount + 1);
            microseconds.Add(Stopwatch.GetElapsedTime(begun).TotalMicroseconds);

            // Closes the dialogue, so that the next quest can open its own. If the first event has not opened one, the server rejects this
            // call, and the benchmark ends.
            await game.CallAsync(nameof(Calls.SetQuestDialogueOption), "bye");
        }

        double[] timed = [.. microseconds.Skip(WarmUpEvents).Order()];
        double median = timed[Events / 2];
        double slow = timed[Events * 99 / 100];
        Console.WriteLine($"An event for {QuestCount} quests: median {median:F0} µs, 99 % under {slow:F0} µs");
    }

    private static async Task<IStuff> LoadWorldWithManyQuests()
    {
        const string Story = "QuestProject.pb";
        var project = new QuestData.Project { Quests = { Enumerable.Range(1, QuestCount).Select(BuildQuest) } };
        Dictionary<string, MemoryStorageFile> files = new(MemoryStorage.Load(Path.Combine(AppContext.BaseDirectory, "GameData")).Files);
        files[Story] = new MemoryStorageFile(Story, project.ToByteArray());
        return await StuffCatalogue.LoadAsync(new MemoryStorage(files.Values));
    }

    // Creates a quest that starts a dialogue when it is activated. The server checks two transitions whose conditions are not met before it
    // finds the open one.
    private static QuestData.Quest BuildQuest(int id)
    {
        QuestData.Node root = new() { Transitions = { new QuestData.Transition { TargetNodeID = 1 } } };
        QuestData.Node wait = new() { LocalID = 1, Type = (int)NodeTypeEnum.Elementary };
        wait.Transitions.Add(BuildTransition(2, new() { EventID = EventID.PlayerHasItem.LocalID, EntityID = "VictoryToken" }));
        wait.Transitions.Add(BuildTransition(2, new() { EventID = EventID.InteractiveReached.LocalID, EntityID = "chip", Action = true }));
        wait.Transitions.Add(BuildTransition(2, new() { EventID = EventID.QuestActivated.LocalID, EntityID = $"{id}", Action = true }));
        QuestData.Node dialogue = new() { LocalID = 2, Type = (int)NodeTypeEnum.Menu, Options = { new QuestData.Option { Key = "bye" } } };
        dialogue.Transitions.Add(
            BuildTransition(1, new() { EventID = EventID.DialogueOptionSelected.LocalID, EntityID = "bye", Action = true }));
        return new QuestData.Quest { LocalID = (uint)id, Nodes = { root, wait, dialogue } };
    }

    private static QuestData.Transition BuildTransition(uint target, QuestData.Condition condition) =>
        new() { TargetNodeID = target, Conditions = { condition } };
}
