// What all three layers of the client speak of. The projects and their tests link this one file.
global using Brassfold.Cinderlot.Lib.Remoting;
global using Brassfold.Cinderlot.Model;
global using Brassfold.Cinderlot.Model.Shared;
global using Brassfold.Common.Model;
global using Brassfold.Common.Model.Bindings;
global using Brassfold.Common.Model.Fsm;
global using Brassfold.Common.Model.Sound;
global using Cinderlot.Engine;
global using EventArgs = Brassfold.Common.Model.Fsm.EventArgs;
// Its namespace stays out: it has an IStat and a StatFactory of its own.
global using ICreatureConstants = Brassfold.Cinderlot.Model.Shared.Stats.ICreatureConstants;
// Any creature in a battle, as views can follow it. It is an IFighter of the shared rules, and more.
global using IFighterModel = Brassfold.Cinderlot.Model.Battle.IFightCreatureModel<Brassfold.Cinderlot.Model.Creatures.Hero.ICreature>;
global using Msg = Brassfold.Cinderlot.Lib.Remoting.Messages;
