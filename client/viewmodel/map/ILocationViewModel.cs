using System.Numerics;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>
/// View-model of the current location. Except for observable properties, its properties can only be read if <see cref="Exists"/> is true.
/// </summary>
public interface ILocationViewModel
{
    event Action OnEnter;
    event Action OnLeave;

    /// <summary>Raised when a quest has moved the car to another cell.</summary>
    event Action<Int2> OnPlayerPositionChanged;

    bool Exists { get; }
    string Key { get; }
    int MovementCost { get; }
    DrawMapParams DrawParams { get; }
    IReadOnlyList<Int2>? PathAfterBattle { get; }

    IReadOnlyModelItemList<IChipViewModel> Monsters { get; }
    IReadOnlyModelItemList<IChipViewModel> Quests { get; }

    /// <summary>The cell of the marker to which the tutorial sends the player. (0, 0) if there is none.</summary>
    IReadOnlyModelItem<Int2> TutorialArrow { get; }

    /// <summary>The cells on the path of the car. Before it starts, they show the selected path.</summary>
    IReadOnlyModelItem<IReadOnlyList<Int2>?> PathDrawer { get; }

    /// <summary>The cells through which the car should now drive. Null stops the car.</summary>
    IReadOnlyModelItem<IReadOnlyList<Int2>?> FullPath { get; }

    IReadOnlyModelItem<Int2> StartPlayerPosition { get; }
    IReadOnlyModelItem<Quaternion> StartPlayerRotation { get; }
    IReadOnlyModelItem<Int2> CarPositionInMatrix { get; }

    /// <summary>
    /// Returns the newest marker of a quest, because older ones may remain until the quest ends. If this location has no marker of the
    /// quest, returns the exit.
    /// </summary>
    Int2 FindGoal(int? quest);

    /// <summary>Returns the key of the location without the number at its end, which distinguishes variants of a location.</summary>
    string GetKeyWithoutIndex();
}

public interface ILocationViewModelInternal : ILocationViewModel
{
    void Set(ILocationModel location);
    void Leave();
}
