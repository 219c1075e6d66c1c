using System.Numerics;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>Whichever location is loaded. Its plain properties may only be read while it <see cref="Exists"/>.</summary>
public interface ILocationViewModel
{
    event Action OnEnter;
    event Action OnLeave;

    /// <summary>A quest has put the car on another cell.</summary>
    event Action<Int2> OnPlayerPositionChanged;

    bool Exists { get; }
    string Key { get; }
    int MovementCost { get; }
    DrawMapParams DrawParams { get; }
    IReadOnlyList<Int2>? PathAfterBattle { get; }

    IReadOnlyModelItemList<IChipViewModel> Monsters { get; }
    IReadOnlyModelItemList<IChipViewModel> Quests { get; }

    /// <summary>The cell of the chip that a beginner is to drive to, or (0, 0).</summary>
    IReadOnlyModelItem<Int2> TutorialArrow { get; }

    /// <summary>The cells ahead of the car: a preview, or the rest of the drive.</summary>
    IReadOnlyModelItem<IReadOnlyList<Int2>?> PathDrawer { get; }

    /// <summary>The drive to play. Null drops the steps that are left.</summary>
    IReadOnlyModelItem<IReadOnlyList<Int2>?> FullPath { get; }

    IReadOnlyModelItem<Int2> StartPlayerPosition { get; }
    IReadOnlyModelItem<Quaternion> StartPlayerRotation { get; }
    IReadOnlyModelItem<Int2> CarPositionInMatrix { get; }

    /// <summary>The newest mark of a quest, or the way home when it has none here. An older one may wait for the quest's end.</summary>
    Int2 FindGoal(int? quest);

    /// <summary>The key that the numbered variants of a location share.</summary>
    string GetKeyWithoutIndex();
}

public interface ILocationViewModelInternal : ILocationViewModel
{
    void Set(ILocationModel location);
    void Leave();
}
