namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>
/// The targets that a skill has hit and those that it has missed. Both lists have the order in which the hits were determined.
/// </summary>
public sealed class HittedAndMissedCharacters<T>
    where T : class, IFighter
{
    public List<T> Hitted { get; set; } = [];

    public List<T> Missed { get; set; } = [];

    public void Add(T creature, bool isHitted) => (isHitted ? Hitted : Missed).Add(creature);
}
