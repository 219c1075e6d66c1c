namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The outcome of one set of hit rolls, each list in the order of the rolls.</summary>
public sealed class HittedAndMissedCharacters<T>
    where T : class, IFighter
{
    public List<T> Hitted { get; set; } = [];

    public List<T> Missed { get; set; } = [];

    public void Add(T creature, bool isHitted) => (isHitted ? Hitted : Missed).Add(creature);
}
