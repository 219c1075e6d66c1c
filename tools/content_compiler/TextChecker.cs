using System.Text;
using System.Text.RegularExpressions;

namespace Cinderlot.ContentCompiler;

/// <summary>
/// Finds duplicate text keys, missing translations, and rows of tables without the texts that the client shows for them.
/// </summary>
internal static class TextChecker
{
    /// <summary>
    /// The text keys that the client derives from table cells: the tables, their column, and patterns in which * stands for the cell.
    /// </summary>
    private static readonly (string Tables, string Column, string Patterns)[] TextKeys =
    [
        ($"QuestItems CraftMaterials ChestKeys TavernContracts TalismanKeys CraftNaniteKeys {KeyCatalogue.Blueprints}", "Key",
            "*_name *_desc"),
        ("SkillList JobsGlobalList ShopReal ShopResources ShopSpecialOffersKeys", "Key", "*_name *_desc"),
        ("EquipmentCommon EquipmentUniqueKeys CraftCarUpgrade", "Key", "*_name *_desc *_craft"),
        ("CraftModKeys MonsterFinallParam", "Key", "*_name"),
        ("CraftModKeys", "ModType", "mod_*_name mod_*_desc mod_*_craft typeenum_* stattype_*"),
        ("EquipmentCommon", "Type", "typeenum_*"),
        ("CraftNaniteKeys", "Group", "nanite_group_*"),
        ("CharacterClass", "Key", "classname_*"),
        ("CharacterNames TutorialStartSquad", "Name", "heroname_*"),
        ("CharacterAppearance", "Key", "*_line"),
        ("Dungeons", "Key", "* *_name *_danger"),
        ("JobsFactions", "FactionKey", "*_name"),
        ("DailyHunt", "FactionKey", "hunt_*"),
        ("RatingLeague RatingSuperLeague", "Key", "arena_rank_*_name"),
        ("CarNamePrefixes CarNameSuffixes", "Key", "*"),
        ("NPCKeys", "LocalizationKey", "*"),
        ("NPCKeys", "WelcomeLocalKey", "*"),
        ("NPCQuest", "WelcomeMessageKey", "*"),
        ("TutorialStages", "MessageKey", "*"),
        ("DailyQuests", "Type", "*"),
    ];

    /// <summary>Returns a warning for each mistake, because the game works without the text.</summary>
    /// <param name="game">Files without errors.</param>
    public static IEnumerable<Mistake> Check(GameFiles game)
    {
        var keys = new KeyCatalogue(game.Files);
        Sheet.Row[] texts = [.. game.Files.Keys.Where(KeyCatalogue.IsTexts).SelectMany(RowsOf)];
        return
        [
            // Unlike the columns of other tables, those of the languages are case-sensitive.
            .. from sheet in texts.Select(text => text.Sheet).Distinct()
               from language in (string[])["English", "Russian"]
               where !sheet.Headers.Contains(language)
               select Warning(sheet.HeaderRow, $"the column {language} must have exactly this name"),
            .. from same in texts.GroupBy(text => text["Key"])
               from text in same.Skip(1)
               select Warning(text, $"{same.Key} appears twice"),
            .. from text in texts
               where text["English"] == "" || text["Russian"] == "" || Placeholders(text["English"]) != Placeholders(text["Russian"])
               select Warning(text, "a translation is missing or has different placeholders"),
            .. from use in FindUses(table => RowsOf(table + ".csv"))
               let mistake = keys.FindMistake(use.Text, KeyCatalogue.Texts)
               where mistake is not null
               select Warning(use.Row, mistake),
        ];

        Sheet.Row[] RowsOf(string file) => [.. new Sheet(game.SourceOf(file), Encoding.UTF8.GetString(game.Files[file])).Rows];

        static Mistake Warning(Sheet.Row row, string text) => row.Error(text).Mistake with { IsWarning = true };
    }

    private static string Placeholders(string text) => string.Concat(Regex.Matches(text, @"\{\d+\}").Select(match => match.Value).Order());

    private static IEnumerable<(Sheet.Row Row, string Text)> FindUses(Func<string, Sheet.Row[]> rowsOf) =>
    [
        .. from texts in TextKeys
           from row in texts.Tables.Split(' ').SelectMany(rowsOf)
           from pattern in texts.Patterns.Split(' ')
           select (row, pattern.Replace("*", row[texts.Column].ToLowerInvariant())),
        .. from design in rowsOf("CraftItemDesign")
           where design["DrawingType"] != "Mod"
           from key in (string[])[design["KeyItem"] + "_craft", "typeenum_" + design["KeyItem"].Split('_')[0]]
           select (design, key),

        // The workshop shows a design under the name of its product, but the contents of a chest show it under its own name.
        .. from drop in ((string[])["ChestContent", "DropTables"]).SelectMany(rowsOf)
           where drop["DropType"] == "Drawing"
           from key in (string[])[drop["DropKey"] + "_name", drop["DropKey"] + "_desc"]
           select (drop, key),

        // Services are not items, so their offers need texts of their own.
        .. from offer in rowsOf("ShopMisc")
           where offer["ItemType"] == "Service"
           from key in (string[])[offer["Key"] + "_name", offer["Key"] + "_desc"]
           select (offer, key),
    ];
}
