using Cinderlot.ContentCompiler;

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
    [InlineData("shop/AdvertismentCooldowns.csv", "manor_boost_production,60,4,1440\n", "", "With these tables no new player can log in: ")]
    public async Task A_mistake_is_told_once_with_the_file_that_a_designer_edits(string table, string right, string wrong, string told)
    {
        string path = Path.Combine(folder.FullName, "tables", table);
        await File.WriteAllTextAsync(path, (await File.ReadAllTextAsync(path)).Replace(right, wrong));

        Mistake only = Assert.Single(await ServerChecker.CheckAsync(GameFiles.Compile(folder.FullName, [])));

        Assert.Contains(told, $"{only}");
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
    [InlineData("quests/Builder/QuestEditorProject.json", "\"LocalID\": 5010", "\"LocalID\": 5011", "there is no quest 5011")]
    public void A_change_in_only_one_of_two_files_is_told(string file, string right, string wrong, string told)
    {
        string path = Path.Combine(folder.FullName, file);
        File.WriteAllText(path, File.ReadAllText(path).Replace(right, wrong));

        List<Mistake> mistakes = [.. CurveChecker.Check(folder.FullName)];
        GameFiles.Compile(folder.FullName, mistakes);

        Assert.Contains(mistakes, mistake => $"{mistake}".Contains(told));
    }

    public void Dispose() => folder.Delete(recursive: true);
}
