/*
 * Rejects a null uid or parent node at once, because the Transition constructor stores both
 * unchecked. The uid serves twice: for the transition's own ids and, later, for those of its
 * conditions.
 */
namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Creates transitions, or loads them from a file.</summary>
public static class TransitionFactory
{
    public static ITransition Create(IUID uid, INode parentNode)
    {
        ArgumentNullException.ThrowIfNull(uid);
        ArgumentNullException.ThrowIfNull(parentNode);
        return new Transition(ElementIds.Create(uid), uid, parentNode);
    }

    public static ITransition Load(ushort localID, int id, IUID uid, INode parentNode)
    {
        ArgumentNullException.ThrowIfNull(uid);
        ArgumentNullException.ThrowIfNull(parentNode);
        return new Transition(ElementIds.Load(localID, id, uid), uid, parentNode);
    }
}
