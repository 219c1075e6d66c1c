using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Promotes heroes to master classes.
public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.GenerateDataToPromoteHero))]
    public Msg.PromoteHeroDataResponse GenerateDataToPromoteHero(ulong id)
    {
        Hero hero = modelPlayer.Heroes.Find(id)
            ?? throw new InvalidOperationException($"[ServerSession.GenerateDataToPromoteHero] heroes not contains hero with id: {id}");

        return new Msg.PromoteHeroDataResponse(
            from key in hero.OfferedClasses
            let master = stuff.Get<StuffHeroClass>().Row(key)
            let price = PriceMessageFactory.Create(GetPromoteHeroPrice(master, hero.MasterLevel))
            let skills = Msg.SkillsResponseFactory.GenerateSkillsResponse(SkillFactory.Create(master.Skills, stuff))
            select new Msg.HeroMasterClassDataResponse(key, price, skills, (int)master.Role));
    }

    [RemotingMethod(nameof(Calls.PromoteHero))]
    public void PromoteHero(Msg.PromoteHeroRequest request)
    {
        Hero hero = FindIdleHero(request.Id)
            ?? throw new InvalidOperationException($"[ServerSession.PromoteHero] heroes not contains hero with id: {request.Id}");
        if (!hero.OfferedClasses.Contains(request.Key))
            throw new InvalidOperationException("You cant choose this master class: " + request.Key);
        if (!hero.MasterLevelUpgradeRequired)
            throw new InvalidOperationException($"Hero of non maximum master class level. hero id: {hero.Id}");

        Price price = GetPromoteHeroPrice(stuff.Get<StuffHeroClass>().Row(request.Key), hero.MasterLevel);
        if (!wallet.CanPay(price)) throw new InvalidOperationException("Not enough resources to upgrade the hero.");

        wallet.Pay(price, note: "", out ItemsHolder.TakeResult taken);
        hero.PromoteHero(request.Key);

        var changes = ItemsHolderChangeMessageFactory.Create(stuff, taken);
        Send(Pushes.PromoteHeroResult, new Msg.PromoteHeroResponse(GenerateHeroResponse(hero), PriceMessageFactory.Create(price), changes));
    }

    private Price GetPromoteHeroPrice(StuffHeroClass master, int masterLevelIndex)
    {
        CharacterUniParam rank = stuff.Get<CharacterUniParam>().Row(masterLevelIndex);
        var fee = new CurrencyPriceUnit(CurrencyEnum.Soft, rank.Cost);
        if (master.ClassItem == "None") return new Price(fee);

        StuffQuestItems item = stuff.Get<StuffQuestItems>().Find(master.ClassItem)
            ?? throw new KeyNotFoundException(master.ClassItem + " not found in StuffQuestItems");
        return new Price([new QuestItemPriceUnit(item.Key, item.Rarity, item.GraphicsKey, rank.MasterItemAmount), fee]);
    }
}
