/*
 * Turns touches into pointer input for the simulated host and lets frames pass so that the menu
 * can react. The constructor switches the game to its phone version, and Open then loads that menu
 * and waits until it accepts input. Hold, Drag and LetGo are the parts of a gesture and must be
 * called in that order; Touch and Swipe combine them.
 */
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Tests.Gameplay;

namespace Tessaroon.Tests.Menus;

/// <summary>Operates the phone menu by touch, on a screen of 1920 x 1080 pixels.</summary>
public abstract class PhoneTest : PlayTest
{
    protected static readonly Vector2 Middle = new(960, 540);

    protected PhoneTest(bool hasPictures = false) : base(hasPictures)
    {
        DeviceInfo.Platform = Platform.Linux;
        QelC.forceMobile = true;
        GCNS.sceneLevelSelect = GCNS.sceneLevelSelectMobile;
        Window.SetSize(1920, 1080);
        Persistence.passedMobileTutorial = true;
    }

    protected static MobileMenuController Menu => MobileMenuController.instance!;
    /// <summary>
    /// A portal screen is named by its world, other screens by the id of their group, such as
    /// "colorGroup".
    /// </summary>
    protected static string Place => (Menu.currentScreen as MobileMenuPortalScreen)?.world ?? Menu.currentGroup!.id;

    protected void Open()
    {
        Scenes.Load(GCNS.sceneLevelSelect);
        // Control alone isn't enough: the first load of the scene must be over, too.
        RunUntil(static () => !scnMobileMenu.firstTimeLoadingScene && Controller.currentState == States.PlayerControl);
        Frames(30);
    }

    protected void Hold(Vector2 point)
    {
        Host.MovePointer(point);
        Host.Press(KeyCode.Mouse0);
        Frames(1);
    }

    /// <summary>
    /// Only moves the pointer. It drags something only if Hold was called before and LetGo wasn't.
    /// </summary>
    protected void Drag(Vector2 point)
    {
        Host.MovePointer(point);
        Frames(2);
    }

    protected void LetGo()
    {
        Host.Release(KeyCode.Mouse0);
        Frames(30);
    }

    protected void Touch(Vector2 point)
    {
        Hold(point);
        LetGo();
    }

    /// <summary>
    /// Swipe(200, 0) goes from (960, 540) over (1060, 540) to (1160, 540), so the menu sees a
    /// movement and not one jump.
    /// </summary>
    protected void Swipe(float x, float y)
    {
        Hold(Middle);
        Drag(Middle + new Vector2(x, y) / 2);
        Drag(Middle + new Vector2(x, y));
        LetGo();
    }

    /// <summary>
    /// Valid only for the moment of the call. Ask again once the thing or the camera has moved.
    /// </summary>
    protected static Vector2 PixelOf(Component thing) => scrCamera.instance.camobj.WorldToScreen(thing.Transform.Position);
}
