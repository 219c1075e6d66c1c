/*
 * Builds each element with ids that ElementIds draws or reserves on the given UID source. The
 * Create methods draw a new local id. The Load methods keep the one from the file, or draw one if
 * it is 0 and the old id is not; two zero ids throw.
 */
namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Creates options, entities and weights, which only certain node types have.</summary>
public static class InternalFactory
{
    public static IOption CreateOption(IUID uid, ITransition transition)
    {
        ArgumentNullException.ThrowIfNull(uid);
        // Checked before ElementIds.Create draws a number, so a null transition uses up no id.
        ArgumentNullException.ThrowIfNull(transition);
        // The option also keeps the source, from which its conditions draw their ids.
        return new Option(ElementIds.Create(uid), uid, transition);
    }

    public static IOption LoadOption(ushort localID, int id, IUID uid, ITransition transition)
    {
        ArgumentNullException.ThrowIfNull(uid);
        ArgumentNullException.ThrowIfNull(transition);
        return new Option(ElementIds.Load(localID, id, uid), uid, transition);
    }

    public static IEntity CreateEntity(IUID uid, string key, int count) => new Entity(ElementIds.Create(uid), key, count);

    public static IEntity LoadEntity(ushort localID, int id, IUID uid, string key, int count) =>
        new Entity(ElementIds.Load(localID, id, uid), key, count);

    public static IWeight CreateWeight(IUID uid, ITransition transition, int weight)
    {
        ArgumentNullException.ThrowIfNull(uid);
        ArgumentNullException.ThrowIfNull(transition);
        return new Weight(ElementIds.Create(uid), transition, weight);
    }

    public static IWeight LoadWeight(ushort localID, int id, IUID uid, ITransition transition, int weight) =>
        new Weight(ElementIds.Load(localID, id, uid), transition, weight);
}
