using Brassfold.Cinderlot.Lib;
using Brassfold.Cinderlot.Lib.Storage;
using Zelkor.ZelkorLib.Data.Storage;

namespace Cinderlot.ContentCompiler;

/// <summary>Loads the compiled files like a server, and then lets a new player log in.</summary>
internal static class ServerChecker
{
    public static async Task<IReadOnlyList<Mistake>> CheckAsync(GameFiles game)
    {
        Stuff stuff = StuffCatalogue.Create();
        stuff.Add<ClientSettingsReceiver>();
        stuff.Add<ConversionRatesReceiver>();
        IReadOnlyList<Fault> faults = await stuff.FindFaultsAsync(
            new MemoryStorage(game.Files.Select(file => new MemoryStorageFile(file.Key, file.Value))));

        // The copies of a table for balance tests contain the same mistakes, so duplicates are removed.
        Mistake[] mistakes = [.. faults.Select(fault => Describe(fault, game)).Distinct()];
        if (mistakes.Any(mistake => !mistake.IsWarning)) return mistakes;

        try
        {
            await TestLogin.RunAsync(stuff);
            return mistakes;
        }
        catch (InvalidDataException error)
        {
            return [.. mistakes, new Mistake(game.TablesFolder, 1, error.Message)];
        }
    }

    private static Mistake Describe(Fault fault, GameFiles game)
    {
        (string file, int line, string column) = fault.Place;
        return new Mistake(game.SourceOf(file), Math.Max(line, 1), fault.Text.Trim(), fault.IsWarning) { Column = column ?? "" };
    }
}
