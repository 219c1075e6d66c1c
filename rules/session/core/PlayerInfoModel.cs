namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The player's ID, and whether he has chosen a name.</summary>
public sealed class PlayerInfoModel
{
    public bool IsNameSelected { get; set; }

    public long PlayerId { get; set; }
}
