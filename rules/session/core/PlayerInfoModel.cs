namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Who the player is to the host.</summary>
public sealed class PlayerInfoModel
{
    public bool IsNameSelected { get; set; }

    public long PlayerId { get; set; }
}
