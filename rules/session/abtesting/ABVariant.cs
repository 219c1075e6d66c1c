namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The group that a player has in one A/B test.</summary>
public sealed class ABVariant(ABTarget target, ABGroup group)
{
    public string TestingID => target.ID;
    public string GroupID => group.ID;
    public string FirebaseUserProperty => target.FirebaseUserProperty;
    public bool Active => target.Active;
}
