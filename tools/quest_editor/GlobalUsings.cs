// The project's own elements have short names here; their counterparts on the sheet stand behind "Editing".
global using System.Numerics;
global using Brassfold.Cinderlot.Model.Quests;
global using Editing = Brassfold.Cinderlot.Model.Quests.Builder;
