using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A tile that is pulled onto the ground, where a golden ring shows the place. All that the player places or aims is one.</summary>
public abstract class GlobalPowerDrag : Button
{
    public const float Tile = 82;

    /// <summary>What is carried hangs over the pointer, and leaves the place in sight.</summary>
    const float above = 52;

    readonly Image picture;
    readonly float reach;
    Image? carried;
    GroundMark? dummy;
    Vector3? at;
    bool isTakenUp;

    /// <param name="picture">It pales while the player carries a copy.</param>
    /// <param name="reach">Of the ring on the ground.</param>
    protected GlobalPowerDrag(BattleGUI gui, Image picture, float reach)
    {
        (this.picture, this.reach) = (picture, reach);
        Gui = gui;
        Size = new(Tile);
        DragBegan = _ => Begin();
        Dragged = pointer => Aim(pointer.Position);
        DragEnded = End;
        EachFrame(() =>
        {
            if (IsDragging && (Input.WentDown(MouseButton.Right) || !IsPowerActive))
                LetGo();
            else if (isTakenUp)
                Carry();
        });
    }

    protected BattleGUI Gui { get; }
    protected GameManager4AutoBattler Battle => Gui.Battle;

    /// <summary>The power can be used now.</summary>
    public abstract bool IsPowerActive { get; }

    /// <summary>Else it is only pressed.</summary>
    protected virtual bool CanBePulled => true;

    public bool IsDragging => dummy is not null;

    /// <summary>Something about it may have changed.</summary>
    public abstract void Refresh();

    /// <param name="point">Where it was let go; zero if it was nowhere near the ground.</param>
    protected abstract void Use(Vector3 point);

    void Begin()
    {
        LetGo();
        if (!IsPowerActive || !CanBePulled)
            return;
        at = null;
        picture.Alpha = 0.3f;
        carried = Gui.Put(new Image(picture.Sprite) { Size = new(60), Corner = picture.Corner, PassesPointer = true });
        dummy = new SceneObject("aim").Add(new GroundMark { Form = MarkForm.Disc, Reach = reach, Colour = 0xFFD640, Fill = 0.3f, Line = 0.1f, IsOn = false });
    }

    /// <summary>By a press alone: then it goes with the pointer, and the next press puts it down. On its tile that puts it back.</summary>
    protected void TakeUp()
    {
        if (IsDragging)
        {
            LetGo();
            return;
        }
        Begin();
        isTakenUp = IsDragging;
    }

    void Carry()
    {
        Aim(Input.Pointer);
        if (!Input.WentDown(MouseButton.Left) || Holds(Input.Pointer))
            return;
        LetGo();
        if (!OverUI.IsOverUI() || Pointers.Top(Input.Pointer)?.Above<GuidePointer>()?.Target == this) // a lesson's wall lies over the field
            Use(at ?? default);
    }

    /// <summary>Beside the field it stays at the edge.</summary>
    void Aim(Vector2 pixel)
    {
        if (dummy is null || Camera.Main is not { } camera)
            return;
        carried!.Position = Gui.FromScreen(pixel) + new Vector2(0, above);
        var (from, way) = camera.ScreenRay(pixel);
        if (way.Y >= 0)
            return;
        at = dummy.Transform.Position = Battle.battleLocation.Inside(from - way * (from.Y / way.Y));
        dummy.IsOn = true;
    }

    void End(Pointer pointer)
    {
        if (dummy is null)
            return;
        LetGo();
        var isPutBack = Holds(pointer.Position) || MessageBox.IsAsking; // whether he leaves
        if (!pointer.IsBrokenOff && !isPutBack)
            Use(at ?? default);
    }

    /// <summary>Nothing is placed: the battle is over, or left.</summary>
    public void LetGo()
    {
        dummy.OrNull()?.Object.Destroy();
        carried.OrNull()?.Destroy();
        (dummy, carried, isTakenUp) = (null, null, false);
        picture.Alpha = 1;
    }
}
