namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>An A/B test with its groups.</summary>
public sealed class ABTarget
{
    public ABTarget(string id, string firebaseUserProperty, IEnumerable<ABGroup> abGroups, bool active)
    {
        if (string.IsNullOrEmpty(id)) throw new ArgumentException("id is null or empty");
        if (string.IsNullOrEmpty(firebaseUserProperty)) throw new ArgumentException("firebaseUserProperty is null or empty");
        ArgumentNullException.ThrowIfNull(abGroups);

        ID = id;
        FirebaseUserProperty = firebaseUserProperty;
        Active = active;
        Groups = [.. abGroups];
        if (Groups.Count < 2) throw new InvalidOperationException($"'{id}' abGroups count is less than 2");
    }

    public string ID { get; }

    /// <summary>The analytics property that reports the player's group.</summary>
    public string FirebaseUserProperty { get; }

    public IReadOnlyList<ABGroup> Groups { get; }

    public bool Active { get; }
}
