using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.ViewModel.Map;

public interface IChipViewModel
{
    Int2 Position { get; }
    uint SpawnerID { get; }
    bool IsHidden { get; }
    string Behaviour { get; }

    void OnBecameVisible();
}

/// <summary>View-model of a monster squad or a quest marker on the map.</summary>
public sealed class ChipViewModel(IChipData chip) : IChipViewModel
{
    public Int2 Position => chip.Position;
    public uint SpawnerID => chip.SpawnerID;
    public bool IsHidden => chip.IsHidden;
    public string Behaviour => chip.Behaviour;

    public void OnBecameVisible() => chip.OnOpen();

    internal bool Shows(IChipData data) => data == chip;
}
