namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>
/// Handles a long press on a skill. The skill's button reports each frame of the press, but not its beginning, so the press begins with the
/// first of these frames.
/// </summary>
public sealed class SkillHoldHandlerViewModel(float holdTimeRequired, Action action) : BaseHoldHandlerViewModel(holdTimeRequired, action)
{
    private bool isHolding;

    public override void OnHoldBegin()
    {
        isHolding = true;
        base.OnHoldBegin();
    }

    public override void OnHold()
    {
        if (!isHolding) OnHoldBegin();
        base.OnHold();
    }

    public override void OnHoldEnd()
    {
        isHolding = false;
        base.OnHoldEnd();
    }
}
