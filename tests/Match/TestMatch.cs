using System.Reflection;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Begins matches as the program does, without a picture.</summary>
static class TestMatch
{
    /// <summary>Reads the documents, and makes the arena and the practice yard known.</summary>
    public static void Prepare()
    {
        Documents.Add();
        LoadVars.loadVars();
        (GameVars.wUI, GameVars.gameMode) = (false, GameModeType.casual);
        LoadingScreenController.SetForPregame(); // nobody reads advice first
        Scenes.Register(Arena3Lanes.Name, Arena3Lanes.Build);
        Practice.Register();
    }

    /// <summary>Ten bots in the arena.</summary>
    public static void OfBots()
    {
        Prepare();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher, isBot: true);
        LocalMatch.FillWithBots();
        Scenes.Load(Arena3Lanes.Name);
    }

    /// <summary>One hero and three dummies in the practice yard.</summary>
    public static void InYard(GameVars.TypeOfHero hero, bool withPanels = false)
    {
        Prepare();
        GameVars.wUI = withPanels;
        LocalMatch.Begin(hero);
        Scenes.Load(Practice.Name);
    }

    /// <summary>A place of the arena that does something to whoever steps into it.</summary>
    internal static bool IsEntered(Component place) =>
        place.GetType().GetMethod("TouchEntered", BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}
