using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Window;

namespace Ruckus.App;

/// <summary>Pictures of every ability in the practice yard, cast by oneself and by a foe, at a few moments each.</summary>
static class AbilityPictures
{
    static readonly float[] moments = [0.45f, 1, 2, 3.6f];

    internal static int Run(Options options)
    {
        GameWindow.Prepare();
        Match.Register(options);
        Arena3Lanes.Prepare();
        GameWindow.Open(1280, 720, isFine: false);
        Scenes.Load(Practice.Name);
        Play(7);
        var folder = Directory.CreateDirectory(options.Text("folder", "abilities")).FullName;
        var wanted = options.Text("hero").Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (options.Has("powers"))
            foreach (var power in Prefabs.Instance!.LobbyPowers)
                Show(GameVars.TypeOfHero.butcher, 3, Path.Combine(folder, power.Name), power.Name);
        else
            ShowHeroes(folder, wanted);
        GameWindow.Close();
        return 0;
    }

    static void ShowHeroes(string folder, string[] wanted)
    {
        foreach (var hero in Enum.GetValues<GameVars.TypeOfHero>())
            if (hero != GameVars.TypeOfHero.undefined && (wanted.Length == 0 || wanted.Contains(hero.ToString())))
                foreach (var slot in (int[])[1, 2])
                    Show(hero, slot, Path.Combine(folder, $"{hero}_{slot}{(Practice.OtherAbilities ? "_other" : "")}"));
    }

    static void Show(GameVars.TypeOfHero type, int slot, string file, string power = "shield")
    {
        GameManager.Instance!.ChangeHero(type);
        Play(0.3f);
        var mine = GameManager.Instance.playerHeroInfo!;
        var victim = GameVars.heroesList.Find(hero => hero.playerID == -2)!;
        Put(mine, new(0, 0, -0.5f));
        Put(victim, new(0, 0, 4));
        mine.AttachPower(power);
        Follow(mine, slot, victim, $"{file}_mine");

        GameManager.Instance.ChangeHero(GameVars.TypeOfHero.butcher);
        mine = GameManager.Instance.playerHeroInfo!;
        const int foe = 99;
        var other = Prefabs.Instance!.Heroes[$"{type}_skin_0"].Make().Get<HeroInfo>()!;
        other.setUp("Foe", GameVars.GameTeam.TeamB, foe, new(-3.5f, 0, 3.5f), isBot: true, foe, GameVars.LobbyAbility.shield, rank: 1);
        Play(0.3f);
        Put(victim, new(7, 0, 7));
        Put(mine, new(0, 0, 0));
        Put(other, new(-3.5f, 0, 3.5f));
        other.AttachPower(power);
        Follow(other, slot, mine, $"{file}_foe");
        GameVars.heroesList.Remove(other);
        other.Object.Destroy();
    }

    static void Follow(HeroInfo caster, int slot, HeroInfo victim, string file)
    {
        foreach (var hero in GameVars.heroesList)
            hero.health = hero.maxHealth;
        Play(1);
        PracticeCast.Cast(caster, slot, victim);
        var passed = 0f;
        foreach (var (index, moment) in moments.Index())
        {
            Play(moment - passed);
            passed = moment;
            GameWindow.Show();
            GameWindow.Save($"{file}_{index + 1}.png");
        }
        Play(4);
    }

    static void Put(HeroInfo hero, Vector3 place)
    {
        hero.Vkf.Agent!.Warp(place);
        hero.SetTargetPosition(place);
        (hero.autoAttack, hero.AttackTarget2) = (false, null);
    }

    static void Play(float seconds)
    {
        for (var steps = seconds * Clock.Rate; steps >= 1; steps--)
            GameWindow.TurnUnseen();
    }
}
