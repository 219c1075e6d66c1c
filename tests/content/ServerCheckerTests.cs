using Cinderlot.ContentCompiler;

namespace Cinderlot.Content.Tests;

/// <summary>Mistakes in the real tables that only a server would notice.</summary>
public sealed class ServerCheckerTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();

    public ServerCheckerTests()
    {
        foreach (string file in ((string[])["tables", "texts", "locations", "quests"]).SelectMany(FilesIn))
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
    [InlineData("shop/AdvertismentCooldowns.csv", "manor_boost_production,60,4,1440\n", "", "With these tables no new player can log in: ")]
    public async Task A_mistake_is_told_once_with_the_file_that_a_designer_edits(string table, string right, string wrong, string told)
    {
        string path = Path.Combine(folder.FullName, "tables", table);
        await File.WriteAllTextAsync(path, (await File.ReadAllTextAsync(path)).Replace(right, wrong));

        Mistake only = Assert.Single(await ServerChecker.CheckAsync(GameFiles.Compile(folder.FullName, [])));

        Assert.Contains(told, $"{only}");
    }

    public void Dispose() => folder.Delete(recursive: true);
}
