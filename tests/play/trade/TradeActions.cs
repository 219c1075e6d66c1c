using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Provides actions that many tests of the shop and the outpost need.</summary>
internal static class TradeActions
{
    extension(TestClient game)
    {
        public IShopModel TownShop => game.Get<IShopModel>();

        public IAvanpostModel Outpost => game.Get<IAvanpostModel>();

        public IAvailableMissionsWindowViewModel Board => game.Get<IAvailableMissionsWindowViewModel>();

        public void AgreeToPay() => game.Get<IMessageWithPriceModel>().Accept();

        /// <summary>Opens a mission on the board, fills the squad automatically and sends it. Does not wait for the response.</summary>
        public void SendSquad(IAvailableMissionViewModel? mission = null)
        {
            (mission ?? game.Board.AvailableMissions.First(offered => !offered.IsLocked)).ActionButtonPressed();
            IMissionInfoViewModel window = game.Get<IMissionInfoViewModel>();
            window.FillHeroesButtonPressed();
            Assert.True(window.CurrentPower.Value >= window.RequirePower.Value);
            window.AcceptButtonPressed();
        }
    }

    public static int Amount(this IPrice price) => ((IQuantitativePriceUnit)price.PriceUnits.Single()).Amount;
}
