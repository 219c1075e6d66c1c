using System.Text.RegularExpressions;
using Cinderlot.ContentCompiler;

namespace Cinderlot.Content.Tests;

/// <summary>Makes mistakes in a copy of the real content, and tests that the compiler reports them.</summary>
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
    [InlineData("../locations/location_zapchurch.txt", @"\[map]\s+#", "[map]\n", "location_zapchurch.bin")] // a cell is missing
    [InlineData("client/ClientSettings.csv", "Key,Value", "Kye,Value", "ClientSettings.csv(1): error CONTENT: Key: the column is missing")]
    [InlineData("client/ConversionRates.csv", "Rate", "Rate\nXTS,1\nXTS,2", "ConversionRates.csv(3): error CONTENT: ISO: ")]
    [InlineData("monsters/MonsterBaseParam.csv", @"(?<=beast_runt,\d+,\d+,)\d+", "", "MonsterBaseParam.csv(2): error CONTENT: StatEnd")]
    [InlineData("heroes/CharacterUniParam.csv", @"\s+$", "\n2,30,400,1", "CharacterUniParam.csv(3): error CONTENT: MasterLevelReq: Heroes")]
    [InlineData("monsters/MonsterBaseParam.csv", "StatSpeed", "_Speed", "MonsterBaseParam.csv(1): error CONTENT: StatSpeed: the column is")]
    [InlineData("shop/AdvertismentCooldowns.csv", "manor_boost_production.*\n", "", "With these tables no new player can log in: ")]
    public async Task A_mistake_in_a_game_table_or_map_causes_a_single_error(string table, string right, string wrong, string expected)
    {
        ReplaceText(Path.Combine("tables", table), right, wrong);

        Assert.Contains(expected, await FindMistakeAsync());
    }

    [Theory]
    [InlineData("Loot.csv", "DTable", "DropKey", "nothing", "DropKey: ")]
    [InlineData("Bestiary.csv", "beast_runt", "Key", "nobody", "Base: there is no \"nobody\" in MonsterBaseParam.csv")]
    [InlineData("Squads.csv", "squad_toll_gate", "Toughness", "-1", "MultiStrength: ")]
    [InlineData("templates/ShopServices.csv", "car_buy", "CostAmount", "-1", "CostAmount: ")]
    [InlineData("templates/ShopServices.csv", "car_namechange", "CostAmount", "", "CostAmount: there is no price. ")]
    public async Task A_mistake_in_a_file_of_the_curves_folder_causes_a_single_error_with_the_line_number(
        string file, string key, string column, string wrong, string expected)
    {
        int line = ReplaceCell(Path.Combine("curves", file), key, column, wrong);

        Assert.Contains($"{file}({line}): error CONTENT: {expected}", await FindMistakeAsync());
    }

    [Fact]
    public async Task Two_mistakes_in_one_line_of_a_file_in_the_curves_folder_are_both_reported()
    {
        ReplaceCell("curves/Squads.csv", "squad_toll_gate", "Toughness", "-1");
        ReplaceCell("curves/Squads.csv", "squad_toll_gate", "Reward", "-1");

        Assert.Equal(["MultiStrength", "DropAmount"], (await FindMistakesAsync()).Select(mistake => mistake.Column));
    }

    [Theory]
    [InlineData("questitem_medkit_name", "questitem_medkit_title", "QuestItems.csv(2): warning CONTENT: there is no \"questitem")]
    [InlineData("Key,English", "Key,english", "LocalizationItems.csv(1): warning CONTENT: the column English must have exactly this name")]
    [InlineData("(medkit_name,\\w+),.*", "$1,", "warning CONTENT: a translation is missing")]
    [InlineData("Russian\n", "Russian\nlamp,Lamp,Lampa\nlamp,Light,Svet\n", "Items.csv(3): warning CONTENT: lamp appears twice")]
    public void A_missing_or_ambiguous_text_causes_a_warning(string right, string wrong, string expected)
    {
        ReplaceText("texts/LocalizationItems.csv", right, wrong);

        Assert.Contains(expected, $"{Assert.Single(TextChecker.Check(GameFiles.ReadTables(folder.FullName)))}");
    }

    [Fact]
    public void A_design_in_a_chest_without_a_name_and_a_description_of_its_own_causes_warnings()
    {
        ReplaceText("tables/items/ChestContent.csv", "\n$", "\nchest_pile_of_trash,Drawing,design_loud_pistol,1,1\n");

        string warnings = string.Join('\n', TextChecker.Check(GameFiles.ReadTables(folder.FullName)));

        Assert.Contains("there is no \"design_loud_pistol_name\"", warnings);
        Assert.Contains("there is no \"design_loud_pistol_desc\"", warnings);
    }

    [Fact]
    public async Task The_error_about_a_missing_table_contains_the_name_of_the_table()
    {
        File.Delete(Path.Combine(folder.FullName, "tables", "town", "CarNamePrefixes.csv"));

        Assert.Contains("CarNamePrefixes.csv", await FindMistakeAsync());
    }

    [Fact]
    public void If_a_new_map_is_incomplete_the_errors_list_all_missing_entries()
    {
        string map = Path.Combine(folder.FullName, "locations", "location_moon.txt");
        File.Copy(Path.Combine(World.Folder, "locations", "location_zapchurch.txt"), map);

        List<Mistake> mistakes = [];
        GameFiles.Compile(folder.FullName, mistakes);

        string reported = string.Join('\n', mistakes.Where(mistake => mistake.File == map));
        Assert.All(
            (string[])["world/Dungeons.csv", "StuffCatalogue.cs", "HostDeclarations.cs", "Terrains.cs"],
            part => Assert.Contains(part, reported));
    }

    [Theory]
    [InlineData("curves/Curves.csv", "hero_xp,", "heroes_xp,", "CharacterLeveling.csv(")]
    [InlineData("curves/Curves.csv", "hero_xp,([^,]*,){4}", "hero_xp,1,1,1,1000,", "Curves.csv(2): error CONTENT: the value at step")]
    [InlineData("curves/Squads.csv", ",100,", ",often,", "Squads.csv(2): error CONTENT: \"often\" is not a number")]
    [InlineData("curves/Loot.csv", "Chance", "Chance\nlocation_greatplains,Medum,,,,", "Loot.csv(2): error CONTENT: there is no rank")]
    [InlineData("curves/Loot.csv", "Chance", "Chance\nlocation_greatplains,Boss,,,,", "location_greatplains has no squad of rank Boss")]
    [InlineData("curves/Squads.csv", ",", ";", "Squads.csv(1): error CONTENT: the cells are separated by semicolons")]
    [InlineData("quests/Builder/QuestEditorProject.json", "\"LocalID\": 655,", "\"LocalID\": 65500,", "the quest 65500 does not exist")]
    [InlineData("tables/outpost/NPCKeys.csv", "Key,IconKey", "Kye,IconKey", "NPCKeys.csv(1): error CONTENT: Key: the column is missing")]
    [InlineData("texts/LocalizationQuest.csv", "Key,English", "Kye,English", "LocalizationQuest.csv(1): error CONTENT: Key: the column")]
    [InlineData("texts/LocalizationQuest.csv", "English,Russian", "English,", "LocalizationQuest.csv(1): error CONTENT: Russian: ")]
    [InlineData("quests/Builder/QuestEditorProject.json", "\n}", "", "QuestEditorProject.json(")] // the end of the file is missing
    [InlineData("tables/outpost/NPCQuest.csv", ",5010,", ",4200,", "Add a transition that waits only for quest_activated 4200")]
    public void Mistakes_in_curves_quests_tables_and_texts_are_reported(string file, string right, string wrong, string expected)
    {
        ReplaceText(file, right, wrong);

        List<Mistake> mistakes = [];
        GameFiles.Compile(folder.FullName, mistakes);

        Assert.Contains(mistakes, mistake => $"{mistake}".Contains(expected));
    }

    public void Dispose() => folder.Delete(recursive: true);

    private void ReplaceText(string file, string right, string wrong)
    {
        string path = Path.Combine(folder.FullName, file);
        File.WriteAllText(path, Regex.Replace(File.ReadAllText(path), right, wrong));
    }

    /// <summary>Changes a cell in the first row that contains the key, and returns the line number.</summary>
    private int ReplaceCell(string table, string key, string column, string wrong)
    {
        string path = Path.Combine(folder.FullName, table);
        Sheet sheet = Sheet.Load(path);
        Sheet.Row row = sheet.Rows.First(row => row.Cells.Contains(key));
        row.Cells[sheet.Headers.IndexOf(column)] = wrong;
        File.WriteAllText(path, Sheet.Write([sheet.Headers, .. sheet.Rows.Select(each => each.Cells)]));
        return row.Line;
    }

    /// <summary>Returns the only mistake in the form that designers see. On Windows, paths contain backslashes.</summary>
    private async Task<string> FindMistakeAsync() => $"{Assert.Single(await FindMistakesAsync())}".Replace('\\', '/');

    /// <summary>Returns the errors, but not the warnings, that the compiler finds when it loads the compiled files like a server.</summary>
    private async Task<Mistake[]> FindMistakesAsync()
    {
        var files = GameFiles.Compile(folder.FullName, []);
        IReadOnlyList<Mistake> found = await ServerChecker.CheckAsync(files);
        return [.. CurveTracer.Trace(found, files.Generated).Where(mistake => !mistake.IsWarning)];
    }
}
