namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The results of the hit rolls for all targets. Both lists have the order of the rolls.</summary>
public sealed class HittedAndMissedCharacters<T>
    where T : class, IFighter
{
    public List<T> Hitted { get; set; } = [];

    public List<T> Missed { get; set; } = [];

    public void Add(T creature, bool isHitted) => (isHitted ? Hitted : Missed).Add(creature);
}
