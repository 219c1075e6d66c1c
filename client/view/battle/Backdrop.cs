namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows the background images of battles. Dialogues outside the town use them, too.</summary>
internal static class Backdrop
{
    private const string Folder = "FightComponents/Backgrounds/";
    private const string DefaultKey = "combat_background_desert_1";

    /// <summary>
    /// Shows the images of a background, one on each layer. If there are fewer images than layers, the layers at the back do not change.
    /// </summary>
    public static void Paint(string key, IEnumerable<Image> layers)
    {
        IReadOnlyList<string> images = Stage.Current.Resources.List(Folder + key);
        if (images.Count == 0)
        {
            Log.Error($"Backround not found. Path - {Folder}{key}");
            images = Stage.Current.Resources.List(Folder + DefaultKey);
        }

        IEnumerable<string> frontFirst = images.OrderByDescending(path => int.Parse(path[(path.LastIndexOf('/') + 1)..]));
        foreach ((string path, Image layer) in frontFirst.Zip(layers.Reverse())) layer.Sprite = Helper.GetSprite(path);
    }
}
