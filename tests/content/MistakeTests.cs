using Cinderlot.ContentCompiler;
using Cinderlot.Curves;

namespace Cinderlot.Content.Tests;

/// <summary>Mistakes in a copy of the real content.</summary>
public sealed class MistakeTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();

    public MistakeTests()
    {
        foreach (string file in ((string[])["curves", "tables", "texts", "locations", "quests"]).SelectMany(FilesIn))
        {
            string copy = Path.Combine(folder.FullName, Path.GetRelativePath(World.Folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }

        static string[] FilesIn(string part) => Directory.GetFiles(Path.Combine(World.Folder, part), "*", SearchOption.AllDirectories);
    }

    [Theory]
    [InlineData("generated/MonsterSquad.csv", "monster_toll_gate_runt", "nobody", "generated/MonsterSquad.csv(2): ")] // it has two copies
    [InlineData("generated/ShopServices.csv", "namechange,1,50", "namechange,1,", "(2): error CONTENT: CostAmount: there is no price. ")]
    [InlineData("../locations/location_zapchurch.txt", "#222221112222#", "#22222112222#", "location_zapchurch.bin")] // it has lost cells
    [InlineData("client/ClientSettings.csv", "Key,Value", "Kye,Value", "ClientSettings.csv(1): error CONTENT: Key: the column is missing")]
    [InlineData("client/ConversionRates.csv", "RUB", "EUR", "ConversionRates.csv(4): error CONTENT: ISO: ")]
    [InlineData("shop/AdvertismentCooldowns.csv", "manor_boost_production,60,4,1440\n", "", "With these tables no new player can log in: ")]
    public async Task A_mistake_is_told_once_with_the_file_that_a_designer_edits(string table, string right, string wrong, string told)
    {
        Spoil(Path.Combine("tables", table), right, wrong);

        Assert.Contains(told, $"{Assert.Single(await FindMistakesAsync())}");
    }

    [Theory]
    [InlineData("Loot.csv", "location_greatplains,Low Medium Story Boss,DTable,salvage_1", "Loot.csv(2): error CONTENT: DropKey: ")]
    [InlineData("Bestiary.csv", "beast_runt", "Bestiary.csv(2): error CONTENT: Base: there is no \"beast_runt!\" in MonsterBaseParam.csv")]
    [InlineData("Squads.csv", "squad_toll_gate,location_tutorial,Story,1,", "Squads.csv(2): error CONTENT: MultiStrength: ", "-")]
    [InlineData("templates/ShopServices.csv", "1-5,car_buy,{n},", "ShopServices.csv(3): error CONTENT: CostAmount: ", "-")]
    public async Task A_slip_in_the_curves_is_told_once_on_the_line_where_it_was_written(
        string file, string written, string told, string slip = "!")
    {
        Spoil(Path.Combine("curves", file), written, written + slip);
        await MakeTablesAsync();

        Assert.Contains(told, $"{Assert.Single(await FindMistakesAsync())}");
    }

    [Fact]
    public async Task Two_slips_in_one_line_of_the_curves_are_both_told()
    {
        Spoil("curves/Squads.csv", "squad_toll_gate,location_tutorial,Story,1,1.0,", "squad_toll_gate,location_tutorial,Story,1,-1,-");
        await MakeTablesAsync();

        Assert.Equal(["MultiStrength", "DropAmount"], (await FindMistakesAsync()).Select(mistake => mistake.Column));
    }

    [Fact]
    public void A_land_names_all_that_it_lacks()
    {
        string land = Path.Combine(folder.FullName, "locations", "location_moon.txt");
        File.Copy(Path.Combine(World.Folder, "locations", "location_zapchurch.txt"), land);

        List<Mistake> mistakes = [];
        GameFiles.Compile(folder.FullName, mistakes);

        string told = string.Join('\n', mistakes.Where(mistake => mistake.File == land));
        Assert.All(
            (string[])["world/Dungeons.csv", "StuffCatalogue.cs", "HostDeclarations.cs", "Grounds.cs"],
            part => Assert.Contains(part, told));
    }

    [Theory]
    [InlineData("curves/Curves.csv", "hero_xp,", "hero_xp,9", "Leveling.csv(1): error CONTENT: the curves give another table")]
    [InlineData("curves/Curves.csv", "hero_xp,", "heroes_xp,", "CharacterLeveling.csv(")]
    [InlineData("curves/Loot.csv", "Low Medium", "Low Medum", "Loot.csv(2): error CONTENT: there is no rank \"Medum\"")]
    [InlineData("curves/Squads.csv", ",", ";", "Squads.csv(1): error CONTENT: its cells are separated by semicolons")]
    [InlineData("quests/Builder/QuestEditorProject.json", "\"LocalID\": 5010", "\"LocalID\": 5011", "there is no quest 5011")]
    [InlineData("tables/outpost/NPCKeys.csv", "Key,IconKey", "Kye,IconKey", "NPCKeys.csv(1): error CONTENT: Key: the column is missing")]
    [InlineData("texts/LocalizationQuest.csv", "Key,English", "Kye,English", "LocalizationQuest.csv(1): error CONTENT: Key: the column")]
    [InlineData("texts/LocalizationQuest.csv", "English,Russian", "English,", "LocalizationQuest.csv(1): error CONTENT: Russian: ")]
    [InlineData("quests/Builder/QuestEditorProject.json", "\n}", "", "QuestEditorProject.json(")] // it was not saved to its end
    public void A_file_that_is_broken_or_behind_another_is_named(string file, string right, string wrong, string told)
    {
        Spoil(file, right, wrong);

        List<Mistake> mistakes = [.. CurveChecker.Check(folder.FullName)];
        GameFiles.Compile(folder.FullName, mistakes);

        Assert.Contains(mistakes, mistake => $"{mistake}".Contains(told));
    }

    public void Dispose() => folder.Delete(recursive: true);

    private void Spoil(string file, string right, string wrong)
    {
        string path = Path.Combine(folder.FullName, file);
        File.WriteAllText(path, File.ReadAllText(path).Replace(right, wrong));
    }

    private async Task MakeTablesAsync()
    {
        foreach (var (path, table) in GeneratedTables.Make(folder.FullName)) await File.WriteAllTextAsync(path, table.Text);
    }

    /// <summary>Leaves out what is merely doubtful: designers may live with that.</summary>
    private async Task<Mistake[]> FindMistakesAsync()
    {
        IReadOnlyList<Mistake> found = await ServerChecker.CheckAsync(GameFiles.Compile(folder.FullName, []));
        return [.. CurveTracer.Trace(found, folder.FullName).Where(mistake => !mistake.IsHarmless)];
    }
}
