// In views and view-models, "INode" is a node of the quest model. The classes in model/builder need the prefix "Editing" there.
global using System.Numerics;
global using Brassfold.Cinderlot.Model.Quests;
global using Editing = Brassfold.Cinderlot.Model.Quests.Builder;
