namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>A value that belongs to a player, such as the number of medkits that he has.</summary>
public sealed record Entity(ushort Group, string ID, float Value)
{
    public override string ToString() => FormattableString.Invariant($"Group: {Group}, ID: '{ID}', Value: {Value}");
}
