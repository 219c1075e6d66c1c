// Names that several layers of the client use. The projects of all layers and their tests include this file, and so do several tools and
// benchmarks.
global using Brassfold.Cinderlot.Lib.Remoting;
global using Brassfold.Cinderlot.Model;
global using Brassfold.Cinderlot.Model.Shared;
global using Brassfold.Common.Model;
global using Brassfold.Common.Model.Bindings;
global using Brassfold.Common.Model.Fsm;
global using Brassfold.Common.Model.Sound;
global using Cinderlot.Engine;
global using EventArgs = Brassfold.Common.Model.Fsm.EventArgs;
// Imports only this interface, because other types of its namespace, such as IStat, have the same names as types of the client.
global using ICreatureConstants = Brassfold.Cinderlot.Model.Shared.Stats.ICreatureConstants;
// Any creature in a battle. It extends the IFighter of the shared rules with properties for views.
global using IFighterModel = Brassfold.Cinderlot.Model.Battle.IFightCreatureModel<Brassfold.Cinderlot.Model.Creatures.Hero.ICreature>;
global using Msg = Brassfold.Cinderlot.Lib.Remoting.Messages;
