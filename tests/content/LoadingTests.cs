using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Cinderlot.Curves;
using Zelkor.ZelkorLib.Data.Storage;

namespace Cinderlot.Content.Tests;

/// <summary>The content as a whole, from the curves to the server's registry.</summary>
public sealed class LoadingTests
{
    [Fact]
    public async Task The_compiled_content_loads_and_passes_every_check_of_the_server()
    {
        Stuff stuff = await StuffCatalogue.LoadAsync(MemoryStorage.Load(World.CompiledFolder));

        Assert.Equal(World.Quests.Select(quest => quest.LocalID), stuff.Quests.Select(quest => (uint)quest.ID));
        Assert.Equal(World.Rows("MonsterSquad").Count, stuff.Get<MonsterSquadTable>("10k_balance").Count);
    }

    [Fact]
    public void The_generated_tables_are_what_the_curves_give() => World.AssertNone(
        from file in GeneratedTables.Make(World.Folder)
        where !File.Exists(file.Key) || File.ReadAllText(file.Key) != file.Value
        select $"{file.Key} is out of date: change content/curves, then run 'dotnet run --project tools/curves'");
}
