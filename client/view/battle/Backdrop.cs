namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The pictures of a land in which fights take place, and talks too.</summary>
internal static class Backdrop
{
    private const string Folder = "FightComponents/Backgrounds/";
    private const string DefaultKey = "combat_background_desert_1";

    /// <summary>Pictures are named by numbers, from back to front. Those that come without a far one leave the old one standing.</summary>
    public static void Paint(string key, IEnumerable<Image> layers)
    {
        IReadOnlyList<string> pictures = Stage.Current.Resources.List(Folder + key);
        if (pictures.Count == 0)
        {
            Log.Error($"Backround not found. Path - {Folder}{key}");
            pictures = Stage.Current.Resources.List(Folder + DefaultKey);
        }

        IEnumerable<string> frontFirst = pictures.OrderByDescending(path => int.Parse(path[(path.LastIndexOf('/') + 1)..]));
        foreach ((string path, Image layer) in frontFirst.Zip(layers.Reverse())) layer.Sprite = Helper.GetSprite(path);
    }
}
