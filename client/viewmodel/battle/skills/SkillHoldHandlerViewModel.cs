namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>
/// Handles a long press on a skill. If <see cref="OnHoldBegin"/> was not called, the first call of <see cref="OnHold"/> starts the press.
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
