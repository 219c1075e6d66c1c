using System.Globalization;
using System.Text.RegularExpressions;
using Brassfold.Common.Model;
using Cinderlot.Engine.Platform;

namespace Cinderlot.App;

/// <summary>Shows message boxes of the operating system, before the game's window opens and after it has closed.</summary>
internal static class Notice
{
    private const int LineLength = 60;

    /// <summary>Whether message boxes are shown. Must be false in automatic runs, because no user would close them.</summary>
    public static bool OpensBoxes { get; set; } = true;

    /// <summary>The preferences, which contain the player's language. Null before the game opens them.</summary>
    public static Preferences? Preferences { get; set; }

    public static void Show(string text)
    {
        WriteToConsole(text);
        if (OpensBoxes) MessageBox.Show(Game.Name, Wrap(text));
    }

    public static void WriteToConsole(string text)
    {
        try
        {
            Console.Error.WriteLine(text);
        }
        catch (IOException)
        {
            // The terminal may be closed, or the output may be a file on a full disk. The player must see the message box nevertheless.
        }
    }

    /// <summary>
    /// Returns a built-in text in the player's language. If this is not English, the English text follows, because some desktops cannot
    /// display the letters of all languages.
    /// </summary>
    public static string TextOf(string key, params object[] args)
    {
        string english = In(Localization.DEFAULT_LANGUAGE);
        string own = In(Preferences?.GetString("settings_language") is { Length: > 0 } chosen ? chosen : DesktopDevice.UserLanguage);
        return own == english ? english : $"{own}\n\n{english}";

        string In(string language) => string.Format(CultureInfo.CurrentCulture, Localization.GetBuiltinText(key, language), args);
    }

    /// <summary>Wraps long lines, because some desktops make a message box as wide as its longest line, even beyond the screen.</summary>
    private static string Wrap(string text) => Regex.Replace(text, $@"([^\n]{{1,{LineLength}}})( |$|(?=\n))", "$1\n").TrimEnd();
}
