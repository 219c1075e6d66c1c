// Short names such as "Node" refer to the quest model. The classes that add canvas positions to it need the prefix "Editing".
global using System.Numerics;
global using Brassfold.Cinderlot.Model.Quests;
global using Editing = Brassfold.Cinderlot.Model.Quests.Builder;
