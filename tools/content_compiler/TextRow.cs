using System.Text;
using Brassfold.Cinderlot.Lib.Storage;

namespace Cinderlot.ContentCompiler;

/// <summary>A row of a text table: one text in all languages of the game.</summary>
internal sealed class TextRow : BaseItem
{
    public string Key { get; init; } = "";
    public string English { get; init; } = "";
    public string Russian { get; init; } = "";

    public static IReadOnlyList<TextRow> ReadAll(IReadOnlyDictionary<string, byte[]> files) =>
    [
        .. from file in files
           where KeyCatalogue.IsTexts(file.Key)
           from text in CsvReader.Parse<TextRow>(Encoding.UTF8.GetString(file.Value), file.Key)
           select text,
    ];
}
