using System.Numerics;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>
/// View-model of the current location. While <see cref="Exists"/> is false, only its observable properties can be read, except for
/// <see cref="StartPlayerRotation"/>.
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

    /// <summary>The cells ahead of the car on its path. Before it starts, they show the selected path.</summary>
    IReadOnlyModelItem<IReadOnlyList<Int2>?> PathDrawer { get; }

    /// <summary>The cells through which the car should now drive. Null stops the car.</summary>
    IReadOnlyModelItem<IReadOnlyList<Int2>?> FullPath { get; }

    IReadOnlyModelItem<Int2> StartPlayerPosition { get; }
    IReadOnlyModelItem<Quaternion> StartPlayerRotation { get; }
    IReadOnlyModelItem<Int2> CarPositionInMatrix { get; }

    /// <summary>
    /// Returns the cell of a quest's marker. If there are several, returns that of the newest one, which has the highest spawner ID. If
    /// this location has no marker of the quest, returns the exit.
    /// </summary>
    Int2 FindGoal(int? quest);

    /// <summary>Returns the key of the location without the number at its end. The keys of the military bases have one.</summary>
    string GetKeyWithoutIndex();
}

public interface ILocationViewModelInternal : ILocationViewModel
{
    void Set(ILocationModel location);
    void Leave();
}
