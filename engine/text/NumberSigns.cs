using System.Text.RegularExpressions;

namespace Cinderlot.Engine.Text;

/// <summary>Sets the signs round numbers as a printer would, where code and tables take what the keyboard has: 5–9, −20%, ×3.</summary>
internal static partial class NumberSigns
{
    public static string Set(string text)
    {
        // Nearly all texts end here.
        if (!text.AsSpan().ContainsAny('-', '+', 'x') || !text.AsSpan().ContainsAnyInRange('0', '9')) return text;

        string ranged = Range().Replace(text, "${least}–${most}");
        return Lead().Replace(ranged, sign => sign.ValueSpan[0] switch
        {
            'x' => "×",
            '-' => "−",
            _ => "+",
        });
    }

    // Neither a date nor a part of a name: "2026-12-28", "lot-12-5".
    [GeneratedRegex("""(?<![\w.,-])(?<least>\d[\d.,\u00A0]*(?:%|[KMB]|\u00A0\p{L}+\.?)?) ?- ?(?<most>\d)(?![\d.,]*-)""")]
    private static partial Regex Range();

    [GeneratedRegex("""(?<![\w-])[x-](?=\d)|^[+-] (?=\d)""")]
    private static partial Regex Lead();
}
