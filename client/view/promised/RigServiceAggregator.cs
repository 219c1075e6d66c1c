namespace Brassfold.Common.View;

/// <summary>
/// An add-on of an animated figure. Another object starts it with <see cref="ServiceOn"/>, updates it in each frame with <see
/// cref="Service"/>, and stops it with <see cref="ServiceOff"/>.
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
