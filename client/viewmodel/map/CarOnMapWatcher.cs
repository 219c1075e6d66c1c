using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>
/// Calls a method with the car of the current or last expedition. Calls it again when another object may have replaced the car, for example
/// after a login.
/// </summary>
internal sealed class CarOnMapWatcher : BaseBindable
{
    /// <param name="map">Contains the index of the car.</param>
    /// <param name="garage">Contains all cars.</param>
    /// <param name="follow">Receives the car, or null, and a group for bindings that end when the car is replaced.</param>
    public CarOnMapWatcher(IMapModel map, IGarageModel garage, Action<IPlayerCar?, BindingGroup> follow)
    {
        BindingGroup carBindings = Own(new BindingGroup());
        BindToChangeCollection(garage.AllCars, _ => Report(), invokeOnStart: false);
        BindWithoutArgument(map.CarInExpeditionIndex, Report);

        void Report()
        {
            carBindings.Dispose();
            follow(garage.AllCars.ElementAtOrDefault(map.CarInExpeditionIndex.Value), carBindings);
        }
    }
}
