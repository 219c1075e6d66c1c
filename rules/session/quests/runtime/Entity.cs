namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>One lasting fact about the player, such as how many of an item he holds.</summary>
public sealed record Entity(ushort Group, string ID, float Value)
{
    public override string ToString() => FormattableString.Invariant($"Group: {Group}, ID: '{ID}', Value: {Value}");
}
