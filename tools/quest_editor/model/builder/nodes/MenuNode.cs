/*
 * Lets the editor change a dialogue node and its options. The options are the target's own
 * objects, whereas transitions are wrapped by the base class. An option refers to its transition
 * by id, so the two have to be created and deleted together.
 */
namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Shows a dialogue with options for the player.</summary>
public interface IMenuNode : INode
{
    IReadOnlyModelItem<string?> NpcKey { get; }
    IReadOnlyModelItem<string?> NpcId { get; }
    IReadOnlyModelItem<bool> HasNpcIcon { get; }
    IReadOnlyModelItemList<IOption> Options { get; }

    void SetNpcKey(string? key);
    void SetNpcId(string? id);
    void SetNpcIcon(bool hasIcon);

    /// <summary>Adds an option and its transition.</summary>
    void AddOption();

    void DeleteOption(ushort optionID);
}

public sealed class MenuNode(Quests.IMenuNode target) : Node(target), IMenuNode
{
    public IReadOnlyModelItem<string?> NpcKey => target.NpcKey;
    public IReadOnlyModelItem<string?> NpcId => target.NpcId;
    public IReadOnlyModelItem<bool> HasNpcIcon => target.HasNpcIcon;
    public IReadOnlyModelItemList<IOption> Options => target.Options;

    public void SetNpcKey(string? key) => target.NpcKey.Set(key);

    public void SetNpcId(string? id) => target.NpcId.Set(id);

    public void SetNpcIcon(bool hasIcon) => target.HasNpcIcon.Set(hasIcon);

    public void AddOption() => target.CreateOption();

    /// <summary>
    /// Throws if no option has this id. The option goes first, then the transition it names, since
    /// a transition left behind would belong to no option. The base class then drops its wrapper
    /// when the target reports the removal.
    /// </summary>
    public void DeleteOption(ushort optionID)
    {
        IOption option = target.Options.First(option => option.LocalID == optionID);
        target.Options.Remove(option);
        DeleteTransition(option.TransitionID);
    }
}
