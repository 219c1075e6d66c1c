using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Zelkor.ZelkorLib.Data.Storage;

namespace Cinderlot.Content.Tests;

/// <summary>Loads the complete content as the server does.</summary>
public sealed class LoadingTests
{
    [Fact]
    public async Task The_compiled_content_loads_and_passes_every_check_of_the_server()
    {
        Stuff stuff = await StuffCatalogue.LoadAsync(MemoryStorage.Load(World.CompiledFolder));
        stuff.Validate(); // At startup, the server skips this check if the tables are unchanged since the build

        Assert.Equal(World.Quests.Select(quest => quest.LocalID), stuff.Quests.Select(quest => (uint)quest.ID));
        Assert.Equal(World.Rows("MonsterSquad").Count, stuff.Get<MonsterSquadTable>("10k_balance").Count);
    }

    [Fact]
    public async Task A_mistake_in_a_table_that_was_edited_after_the_build_is_found_when_the_tables_are_loaded()
    {
        MemoryStorage built = MemoryStorage.Load(World.CompiledFolder);
        Assert.True(Seal.IsValid(built));

        MemoryStorageFile stats = built.Files["BaseStats.csv"];
        string edited = Regex.Replace(stats.ReadString(), "(?<=TurnsLimit,)[^,\r\n]+", "0");
        var storage = new MemoryStorage(built.Files.Values.Except([stats]).Append(new MemoryStorageFile(stats.Filename, edited)));
        var failure = await Assert.ThrowsAsync<InvalidDataException>(() => StuffCatalogue.LoadAsync(storage));
        Assert.Contains("TurnsLimit", failure.Message);
    }
}
