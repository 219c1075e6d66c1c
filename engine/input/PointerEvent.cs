using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>
/// An action of the mouse or a finger. Positions are pixels from the lower left. A handler that gets null was called by code or a key.
/// </summary>
public sealed record PointerEvent(int PointerId, Vector2 Position)
{
    /// <summary>
    /// While dragging, the movement since the last event. For the mouse wheel, the number of steps, where up is positive. Otherwise 0.
    /// </summary>
    public Vector2 Delta { get; init; }

    public Vector2 PressPosition { get; init; }
    public bool Dragging { get; init; }

    /// <summary>Converts the position to the coordinates of an object, using the camera of its canvas.</summary>
    public Vector2 PointIn(Transform space)
    {
        Drawing.Camera camera = space.GetInParents<Canvas>()?.Camera ?? space.Stage.Display.MainCamera;
        return space.PointToLocal(camera.ScreenToWorld(Position) with { Z = space.Position.Z }).XY();
    }
}

// For most events, the engine calls all handlers on the object under the pointer. If this object has none, it calls those of the nearest
// parent that has some.

public interface IPointerDownHandler
{
    void OnPointerDown(PointerEvent? pointer);
}

/// <summary>
/// Handles the end of a press. This is also called if the pointer is released elsewhere or if another object starts to be dragged.
/// </summary>
public interface IPointerUpHandler
{
    void OnPointerUp(PointerEvent? pointer);
}

public interface IPointerClickHandler
{
    void OnPointerClick(PointerEvent? pointer);
}

/// <summary>Handles a press of the right mouse button, which never clicks a button.</summary>
public interface IMenuButtonHandler
{
    void OnMenuButton(PointerEvent pointer);
}

/// <summary>Handles a pointer that moves onto an object. A pointer that is on an object is also on all its parents.</summary>
public interface IPointerEnterHandler
{
    void OnPointerEnter(PointerEvent? pointer);
}

public interface IPointerExitHandler
{
    void OnPointerExit(PointerEvent? pointer);
}

public interface IBeginDragHandler
{
    void OnBeginDrag(PointerEvent pointer);
}

public interface IDragHandler
{
    void OnDrag(PointerEvent pointer);
}

public interface IEndDragHandler
{
    void OnEndDrag(PointerEvent pointer);
}

public interface IScrollHandler
{
    void OnScroll(PointerEvent pointer);
}
