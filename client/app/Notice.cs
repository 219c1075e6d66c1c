using Brassfold.Common.Model;
using Cinderlot.Engine.Platform;

namespace Cinderlot.App;

/// <summary>Speaks through a box of the desktop, before the game's window is there and after it has gone.</summary>
internal static class Notice
{
    /// <summary>Off in a run that ends by itself: nobody would close its boxes.</summary>
    public static bool OpensBoxes { get; set; } = true;

    public static void Show(string text)
    {
        Console.Error.WriteLine(text);
        if (OpensBoxes) MessageBox.Show(Game.Name, text);
    }

    /// <summary>One of the built-in texts. English stands below any other language, as a bare desktop may lack its letters.</summary>
    public static string TextOf(string key)
    {
        string english = Localization.GetBuiltinText(key, Localization.DEFAULT_LANGUAGE);
        string own = Localization.GetBuiltinText(key, DesktopDevice.UserLanguage);
        return own == english ? english : $"{own}\n\n{english}";
    }
}
