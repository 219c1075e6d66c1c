using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>Reports the car of the expedition whenever it is another object, as it is after every login.</summary>
internal sealed class CarOnMapWatcher : BaseBindable
{
    /// <param name="map">Says which car it is.</param>
    /// <param name="garage">Holds the cars.</param>
    /// <param name="follow">Gets the car, or none, and a group for bindings that are to end with it.</param>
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
