using System.Globalization;
using System.Text.RegularExpressions;
using Brassfold.Common.Model;
using Cinderlot.Engine.Platform;

namespace Cinderlot.App;

/// <summary>Speaks through a box of the desktop, before the game's window is there and after it has gone.</summary>
internal static class Notice
{
    private const int LineLength = 60;

    /// <summary>Off in a run that ends by itself: nobody would close its boxes.</summary>
    public static bool OpensBoxes { get; set; } = true;

    /// <summary>Where the player has chosen his language, once they can be read.</summary>
    public static Preferences? Preferences { get; set; }

    public static void Show(string text)
    {
        Console.Error.WriteLine(text);
        if (OpensBoxes) MessageBox.Show(Game.Name, Wrap(text));
    }

    /// <summary>One of the built-in texts. English stands below any other language, as a bare desktop may lack its letters.</summary>
    public static string TextOf(string key, params object[] args)
    {
        string english = In(Localization.DEFAULT_LANGUAGE);
        string own = In(Preferences?.GetString("settings_language") is { Length: > 0 } chosen ? chosen : DesktopDevice.UserLanguage);
        return own == english ? english : $"{own}\n\n{english}";

        string In(string language) => string.Format(CultureInfo.CurrentCulture, Localization.GetBuiltinText(key, language), args);
    }

    /// <summary>A bare desktop's box is as wide as its longest line, also beyond the screen.</summary>
    private static string Wrap(string text) => Regex.Replace(text, $@"([^\n]{{1,{LineLength}}})( |$|(?=\n))", "$1\n").TrimEnd();
}
