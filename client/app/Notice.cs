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

    public static void Show(string text)
    {
        Console.Error.WriteLine(text);
        if (OpensBoxes) MessageBox.Show(Game.Name, Wrap(text));
    }

    /// <summary>One of the built-in texts. English stands below any other language, as a bare desktop may lack its letters.</summary>
    public static string TextOf(string key)
    {
        string english = Localization.GetBuiltinText(key, Localization.DEFAULT_LANGUAGE);
        string own = Localization.GetBuiltinText(key, DesktopDevice.UserLanguage);
        return own == english ? english : $"{own}\n\n{english}";
    }

    /// <summary>A bare desktop's box is as wide as its longest line, also beyond the screen.</summary>
    private static string Wrap(string text) => Regex.Replace(text, $@"([^\n]{{1,{LineLength}}})( |$|(?=\n))", "$1\n").TrimEnd();
}
