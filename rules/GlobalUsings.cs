global using Brassfold.Cinderlot.Lib.Model;
global using Brassfold.Cinderlot.Lib.Model.BattleModel;
global using Brassfold.Cinderlot.Lib.Model.Price;
global using Brassfold.Cinderlot.Lib.Model.Workshop;
global using Brassfold.Cinderlot.Lib.Remoting;
global using Brassfold.Cinderlot.Lib.Storage;
global using Brassfold.Cinderlot.Lib.Storage.Maps;
global using Brassfold.Cinderlot.Model;
global using Brassfold.Cinderlot.Model.Shared;
global using Brassfold.Cinderlot.Model.Shared.Battle;
global using Brassfold.Cinderlot.Model.Shared.Stats;
// The namespace of the messages has an alias, because many messages have the same name as the model class that they describe.
global using Msg = Brassfold.Cinderlot.Lib.Remoting.Messages;
// The type of a battle on the server. It repeats the turns that the client reports, or predicts the result of a battle.
global using Replica =
    Brassfold.Cinderlot.Model.Shared.Battle.BattleProcessor<Brassfold.Cinderlot.Lib.Model.BattleModel.FightCreatureModel>;
