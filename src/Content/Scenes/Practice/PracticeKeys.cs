/*
 * Sets up the dummies and the list of keys when the yard starts, then turns key presses into
 * actions on the player's hero in Frame. Dummies are placed by the server or in debug mode, while
 * the keys work in debug mode alone. The counters remember how far each key has gone through its
 * list and wrap round by remainder.
 */
using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Tab for the next hero, F for its other abilities, G for the next power, N for a wave, H to be whole again, J for gold
/// and elixir, U for the next power-up, P for the next plant, O for what an audience may wish, and a hint that says so.
/// </summary>
sealed class PracticeKeys : Component
{
    const int dummies = 3;

    int next, power, powerUp, plant, wish;

    protected override void Started()
    {
        if (!NetworkUtils.IsServerOrDebug)
            return;
        // Three dummies in a line, at x -4, 0 and 4.
        for (var place = 0; place < dummies; place++)
            Place(new(place * 4 - 4, 0, 4), place);
        if (!GameVars.wUI)
            return;
        var hints = new Canvas("hints").Put(new Label("Tab: next hero\nF: other abilities\nG: next power\nN: a wave\nH: heal\nJ: riches\nU: power-up\nP: plant\nO: audience")
        {
            Dock = Dock.Left, Style = Theme.Small with { Outline = 0.1f }
        });
        hints.EachFrame(() => hints.Position = new(SavedPreferences.UsesStick ? 120 : 14, 10)); // with a stick the plants stand at the edge
    }

    static void Place(Vector3 at, int number)
    {
        // Numbers go below zero, -1 to -3, apart from those of players. PracticeCast looks for
        // playerID -2, so changing this scheme means changing it there too.
        var name = $"Dummy {number + 1}";
        var made = NetworkUtils.IsDebug
            ? PracticeDummy.Template.Make(at, Turn.Heading(180))
            : Network.Create(PracticeDummy.Template.Name, at, Turn.Heading(180), Player.Server, name, GameVars.GameTeam.TeamB,
                -1 - number, at.X, at.Z, true, -1 - number, GameVars.LobbyAbility.shield);
        if (NetworkUtils.IsDebug)
            made.Get<HeroInfo>()!.setUp(name, GameVars.GameTeam.TeamB, -1 - number, at, isBot: true, -1 - number, GameVars.LobbyAbility.shield, rank: 1);
    }

    protected override void Frame()
    {
        // There may be no match or no hero yet, and then the keys do nothing.
        if (!NetworkUtils.IsDebug || GameManager.Instance is not { playerHeroInfo: { } hero } match || hero == null)
            return;
        if (Input.WentDown(Key.H))
            hero.addHealth(hero.maxHealth);
        if (Input.WentDown(Key.J))
        {
            hero.elixirManager?.AddElixir(1200);
            hero.AddGold(500);
        }
        if (Input.WentDown(Key.O))
            TwitchControllerManager.instance!.ActivateControllerFromList(wish++ % TwitchControllerManager.instance._eventControllers.Length);
        if (Input.WentDown(Key.P))
        {
            // Eight places in two rows of four: plant 0 goes to (-6, 3), plant 4 to (-6, 6.5), and
            // plant 8 to the first place again.
            var beside = new Vector3(plant % 4 * 3.5f - 6, 0, plant / 4 % 2 * 3.5f + 3);
            var plants = Prefabs.Instance!.Plants;
            plants.ElementAt(plant++ % plants.Count).Make(hero.meshTransform.Position + beside).Get<Plant>()!.SetOwner(hero);
        }
        // Runs from 1 to COUNT - 1 and round again, leaving out the value 0 and COUNT itself.
        if (Input.WentDown(Key.U))
            hero.powerupReceived((PowerupBox.PowerupType)(powerUp++ % ((int)PowerupBox.PowerupType.COUNT - 1) + 1));
        if (Input.WentDown(Key.N))
            ArenaMap.Singleton!.minionCreationTeamB[0].SendWave();
        if (Input.WentDown(Key.Tab))
            match.ChangeHero(NextHero());
        if (Input.WentDown(Key.G))
        {
            var powers = Prefabs.Instance!.LobbyPowers;
            // Counts up before reading, so the first press gives the entry at index 1; index 0
            // comes after the last.
            hero.AttachPower(powers.ElementAt(++power % powers.Count).Name);
            InGameUtils.GetInGameGUI()?.setMyHero(hero);
        }
        if (Input.WentDown(Key.F))
        {
            // The flag is turned before the hero is changed to its own type, so that the new one
            // is made under the new setting.
            Practice.OtherAbilities = !Practice.OtherAbilities;
            match.ChangeHero(hero.heroType);
        }
    }

    GameVars.TypeOfHero NextHero()
    {
        GameVars.TypeOfHero[] all = [.. GameVars.AllHeroes];
        return all[++next % all.Length];
    }
}
