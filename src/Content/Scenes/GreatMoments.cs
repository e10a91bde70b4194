/*
 * Registers scenes that jump straight to rare moments: opening a box, picking cards, a new league,
 * a new level, and the end of a match. Each builds the town or the homecoming first and brings up
 * its panel or curtain after a delay, through After, Over or a stage of its own. Scenes that
 * follow a match call Gather before Homecoming.Build, so that the team is there.
 */
using Ruckus.Engine;
using Ruckus.Game;
using static Ruckus.Game.GameVars;

namespace Ruckus.Content;

/// <summary>What a player sees once in a while, at once and as often as one likes.</summary>
static class GreatMoments
{
    /// <summary>
    /// The curtain of an outcome comes at 1 and opens at 1 + 5 = 6, both counted from the building
    /// of the scene.
    /// </summary>
    const float comes = 1, seen = 5;

    static readonly TypeOfHero[] team = [TypeOfHero.butcher, TypeOfHero.grandma, TypeOfHero.cop, TypeOfHero.ninja, TypeOfHero.fisherman];

    public static void Register()
    {
        Scenes.Register("box", Box);
        Scenes.Register("cards", Cards);
        Scenes.Register("league", () => After(() => GuiOrganize.Open<LeaguePanel>()!.SetNewLeague(6, 7)));
        Scenes.Register("level", () => After(() => GuiOrganize.instance!.Panel<AccountLevelUpPanel>().LevelUp(250, 200, 400, 3)));
        Scenes.Register("won", () => Outcome(isWon: true));
        Scenes.Register("lost", () => Outcome(isWon: false));
    }

    static void Box()
    {
        var square = TownSquare.Build();
        square.Show("butcher_skin_0");
        square.View.Begin(Shot.Hub);
        Over(() => BoxOpenPanel.Sample(new BoxPlace(square, () => [square.Hero.Object])));
    }

    /// <summary>After a match, with the whole team.</summary>
    static void Cards()
    {
        Gather();
        var (square, own, friends) = Homecoming.Build(isWon: true);
        Over(() => CardPicksPanel.Sample(new BoxPlace(square, () => [own!.Object, .. friends.Select(friend => friend.Object)])));
    }

    /// <summary>The curtain, until it opens on the square.</summary>
    static void Outcome(bool isWon)
    {
        Gather();
        Homecoming.Build(isWon);
        var stage = new SceneObject("stage").Transform;
        stage.After(comes, () => GameOverTransitionScreen.Show(isWon));
        stage.After(comes + seen, GameOverTransitionScreen.Open);
    }

    /// <summary>
    /// The first hero of the team is the player's, the other four join as bots on the same side.
    /// Begin must come first, because playersList[0] is read afterwards.
    /// </summary>
    static void Gather()
    {
        LocalMatch.Begin(team[0]);
        foreach (var friend in team[1..])
            LocalMatch.AddBot(friend, GameTeam.TeamA);
        (gameTeam, playerID) = (GameTeam.TeamA, playersList[0].playerID);
    }

    /// <summary>In the town, once that stands.</summary>
    static void After(Action act) => HubScene.Build(_ => { }).After(2 * comes, act);

    /// <summary>
    /// The panel comes as a function, so it is built when the delay is over and not while the scene
    /// is still being set up.
    /// </summary>
    static void Over(Func<Element> panel) => new SceneObject("begins").Transform.After(comes, () => new Canvas("moment").Children = [panel(), new MessageBox()]);
}
