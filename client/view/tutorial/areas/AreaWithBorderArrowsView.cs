using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>An area that the player must drag to continue the tutorial, with arrows at its borders.</summary>
public sealed class AreaWithBorderArrowsView(RectTransform? rect) : RectAreaView(rect, AreaTypeEnum.BorderArrows);
