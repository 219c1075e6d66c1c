namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>A hold that begins with its first frame, since a skill's button reports no begin.</summary>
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
