// Namespaces that view-models and views use. The projects of the views, the quest editor and the tests include this file.
global using Brassfold.Cinderlot.ViewModel;
global using Brassfold.Common.ViewModel;
global using Brassfold.Common.ViewModel.Bindings;
global using Brassfold.Common.ViewModel.Fsm;
