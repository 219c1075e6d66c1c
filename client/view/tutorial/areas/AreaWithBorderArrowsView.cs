using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>A region that is to be dragged.</summary>
public sealed class AreaWithBorderArrowsView(RectTransform? rect) : RectAreaView(rect, AreaTypeEnum.BorderArrows);
