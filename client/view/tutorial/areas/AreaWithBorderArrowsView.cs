using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>An area that the player must drag.</summary>
public sealed class AreaWithBorderArrowsView(RectTransform? rect) : RectAreaView(rect, AreaTypeEnum.BorderArrows);
