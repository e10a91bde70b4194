/*
 * Lets one hero be played from keyboard and mouse without a match. Created readies the static
 * GameVars; Started finds the hero, sets him up, raises his weapons by a level and subscribes his
 * SetAction to onClick. Frame then turns keys into calls of the public methods and the left mouse
 * button into onClick. Without a hero, Started stops early and Frame does nothing.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// One hero alone with the keyboard: 1 and 2 strike, 5 and 6 throw and pass the ball, Q, W and E use abilities, X dies,
/// up and down change his pace, and the mouse sends him about.
/// </summary>
public sealed class testHeroActions : Component
{
    const float pace = 0.1f;

    public HeroInfo? heroInfo;
    public GameVars.LobbyAbility lobbyWeapon = GameVars.LobbyAbility.rangedHealth;
    public bool autocast;

    public event Action<GameVars.ClickState, Vector3>? onClick;

    IAnimationController? animationController;

    protected override void Created()
    {
        GameVars.DEBUG = true;
        LoadVars.loadVars();
        GameVars.heroesList = [];
    }

    protected override void Started()
    {
        heroInfo ??= World.FindAll<HeroInfo>().Find(hero => hero.type == GameVars.TypeOfActor.hero);
        if (heroInfo == null)
            return;
        // Without an Animator below the hero's Vkf the controller stays null: strike then plays
        // nothing, and the rest works on.
        animationController = heroInfo.Vkf.Object.GetInChildren<Animator>() is { } animator ? new AnimationController(animator, heroInfo) : null;
        heroInfo.setUp("test hero", GameVars.GameTeam.TeamA, 1, heroInfo.meshTransform.Position, isBot: false, 1, lobbyWeapon, rank: 1);
        foreach (var weapon in heroInfo.weapons)
            weapon.OrNull()?.incrementLevel();
        onClick += heroInfo.SetAction;
        GameVars.playersReadyToPlay = true;
    }

    protected override void Frame()
    {
        if (heroInfo == null)
            return;
        // Asked with IsDown, so holding 1 strikes in each frame, while the keys in the list below
        // act once per press.
        if (Input.IsDown(Key.D1))
            strike(0);
        foreach (var (key, act) in (ReadOnlySpan<(Key, Action)>)
            [(Key.D2, () => strike(1)), (Key.D5, () => strike(5)), (Key.D6, () => strike(6)), (Key.Q, () => activateWeapon(1)),
                (Key.W, () => activateWeapon(2)),
                (Key.E, () => activateWeapon(3)), (Key.X, dead), (Key.Up, () => changeSpeed(pace)), (Key.Down, () => changeSpeed(-pace))])
            if (Input.WentDown(key))
                act();
        var pointer = new Vector3(Input.Pointer, 0);
        // Press and release are asked for before the hold, so a frame reports one state at most,
        // and the frame of the press counts as down and not as stay.
        if (Input.WentDown(MouseButton.Left))
            onClick?.Invoke(GameVars.ClickState.down, pointer);
        else if (Input.WentUp(MouseButton.Left))
            onClick?.Invoke(GameVars.ClickState.up, pointer);
        else if (Input.IsDown(MouseButton.Left))
            onClick?.Invoke(GameVars.ClickState.stay, pointer);
    }

    /// <summary>
    /// The list is static and would otherwise carry this scene's heroes into the next.
    /// </summary>
    protected override void Destroyed() => GameVars.heroesList.Clear();

    public void strike(int weaponIndex)
    {
        // A number without a name here gives null and is ignored.
        if (weaponIndex switch { 0 => "Strike", 1 => "Strike0b", 5 => "touchdown", 6 => "pass", _ => null } is { } name)
            animationController?.SetStrike(name);
    }

    /// <summary>The ability that is ready already is put away again.</summary>
    public void activateWeapon(int weaponIndex)
    {
        // With ability 2 current, W sends 0 and no smartcast; with another one current it sends 2,
        // and autocast as it is set.
        var isCurrent = heroInfo!.currentWeapon == heroInfo.weapons[weaponIndex];
        heroInfo.weaponActivateWSmartcast(isCurrent ? 0 : weaponIndex, !isCurrent && autocast, Network.Me, heroInfo.meshTransform.Position,
            heroInfo.meshTransform.Rotation);
    }

    public void dead() => heroInfo!.hit(heroInfo.health, null, EffectTypes.Type.shotStrike, 0, DamageType.Magic);
    /// <summary>
    /// One press of up or down changes the speed by 0.1 * 300 = 30.
    /// </summary>
    public void changeSpeed(float x) => heroInfo!.Speed.Value += x * 300;
}
