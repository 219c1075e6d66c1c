namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Convert
{
    /// <summary>Heroes know what their levels have cost. Before, all paid the same.</summary>
    public static Save.V21.Player V20toV21(Save.V20.Player player) => new UpgradeStep(20)
        .Fill<Save.V16.Hero, Save.V21.Hero>("SpentExp", (old, next) => next.SpentExp = FirstPricesUpTo(old.Level))
        .Carry<Save.V21.Player>(player);

    // The tables ask more of veterans today, and may ask anything tomorrow.
    private static int FirstPricesUpTo(int level) =>
        Enumerable.Range(1, Math.Max(0, level - 1)).Sum(step => (int)Math.Round((800 + 240 * Math.Pow(step, 1.55)) / 200) * 200);
}
