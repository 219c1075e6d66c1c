namespace Brassfold.Common.View;

/// <summary>
/// An add-on of a figure. Between <see cref="ServiceOn"/> and <see cref="ServiceOff"/>, another object runs it by calling <see
/// cref="Service"/>.
/// </summary>
public interface IServicableRig
{
    void ServiceOn();
    void ServiceOff();
    void Service();
}

/// <summary>Runs the add-ons of a figure in a fixed order.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class RigServiceAggregator : Behaviour
{
    private Transform[] completionOrder = [];
    private List<IServicableRig>? rigs;

    protected override void OnLateFrame()
    {
        if (rigs is null)
        {
            rigs = [.. completionOrder.SelectMany(part => part.Owner.GetAll<IServicableRig>())];
            rigs.ForEach(rig => rig.ServiceOn());
        }

        rigs.ForEach(rig => rig.Service());
    }

    protected override void OnHidden()
    {
        rigs?.ForEach(rig => rig.ServiceOff());
        rigs = null;
    }
}
