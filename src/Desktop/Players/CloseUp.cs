namespace OrvoFootball.Desktop;

/// <summary>
/// Details for close-ups: folds and seams of cloth, gloves, shoes, belt and face. Used by the players' fragment shader
/// for men in menus, and in a match from high quality on. Positions are those on the body before it is posed, in
/// thousandths of a unit unless stated otherwise.
/// </summary>
static class CloseUp {
    /// <summary>
    /// "hand" converts positions on the body to the right hand's coordinates; "ankle" and "knee" are the right leg's.
    /// </summary>
    internal const string Glsl = """

        uniform mat4 hand; uniform vec3 ankle, knee;
        float chance(vec3 p) { p = fract(p * .1031); p += dot(p, p.zyx + 31.32); return fract((p.x + p.y) * p.z); }
        float noise(vec3 p) {
            vec3 i = floor(p), f = fract(p); f = f * f * (3. - 2. * f);
            return mix(
                mix(mix(chance(i), chance(i + vec3(1,0,0)), f.x),
                    mix(chance(i + vec3(0,1,0)), chance(i + vec3(1,1,0)), f.x), f.y),
                mix(mix(chance(i + vec3(0,0,1)), chance(i + vec3(1,0,1)), f.x),
                    mix(chance(i + vec3(0,1,1)), chance(i + vec3(1,1,1)), f.x), f.y), f.z);
        }
        // Soft valleys between sharper ridges, as cloth falls.
        float crease(vec3 p) { float n = 2. * noise(p) - 1.; return 1. - sqrt(n * n + .03); }
        float bell(float value, float middle, float wide) { value = (value - middle) / wide; return exp(-value * value); }
        // 1 within a rounded box, falling to 0 around it.
        float pad(vec2 p, vec2 half_, float soft) {
            vec2 d = abs(p) - half_ + soft;
            return 1. - smoothstep(0., soft, length(max(d, 0.)) + min(max(d.x, d.y), 0.));
        }

        // How high the surface stands out, in units: folds of cloth, pads beneath it, ribs, pores of skin.
        float relief(vec3 p, vec3 at) {
            float a = abs(p.x);
            if (is(0)) {
                // Where the jersey is tucked in, its folds are upright. Toward the arms they run up to the pads, which
                // hold the cloth tight.
                float tucked = smoothstep(715., 600., p.y);
                float slack = .3 + .7 * smoothstep(800., 690., p.y) + .5 * smoothstep(125., 170., a);
                float fold = 1.1 * tucked * crease(vec3(p.x * .040 + .5 * sin(p.y * .024 + p.x * .03), p.y * .011, p.z * .040 + 2.))
                    + slack * (1. - .5 * tucked) * (crease(vec3(p.x * .015, p.y * .024 - a * .024, p.z * .015) + 3.)
                        + .35 * crease(vec3(p.x * .035, p.y * .05 - a * .045, p.z * .035) + 7.));
                return .015 * fold + .0025 * bell(p.y, 610., 18.);
            }
            if (is(1)) {
                if (p.y > 577.) return .0012;
                float fold = .7 * bell(p.y, 500., 34.) + .6 * bell(p.y, 350., 22.) + .5 * bell(p.y, 258., 12.) + .34;
                float pads = p.z < -8. ? 0.
                    : 3.6 * pad(vec2(a - 66., p.y - 296.), vec2(30., 36.), 26.)
                        + 3. * pad(vec2(a - 62., p.y - 425.), vec2(36., 54.), 30.);
                return .0019 * pads + .0016 * bell(p.y, 577., 6.)
                    + .0075 * fold * (1. - .2 * pads)
                        * (crease(vec3(p.x * .018, p.y * .026 + a * .016, p.z * .018))
                            + .3 * crease(vec3(p.x * .04, p.y * .055, p.z * .04)));
            }
            if (is(2)) return .0007 * crease(vec3(p.x * .03, p.y * .08, p.z * .03));
            if (is(4)) return .0009 * crease(at * .09) + .0010 * bell(at.y, -2., 3.);
            if (is(5)) return .0010 * pad(vec2(p.x * sign(p.x) - ankle.x, at.z - 30.), vec2(8., 34.), 4.);
            if (is(3)) return .0006 * crease(p * .045) + .0022 * smoothstep(259., 263., at.y) * smoothstep(295., 291., at.y);
            if (is(6) || is(8)) return .00007 * noise(p * .62);
            return 0.;
        }
        vec3 bumped(vec3 n, vec3 at) {
            // A helmet has no folds.
            if ((PIECES & 383) == 0) return n;
            float h = relief(shaped * 1000., at);
            vec3 dx = dFdx(place), dy = dFdy(place);
            #ifdef STADIUM
            // In a match, folds are already painted on the cloth. From afar, more of them would look like stains.
            h *= .55 * (1. - smoothstep(.0012, .0045, max(length(dx), length(dy))));
            #endif
            vec3 r1 = cross(dy, n), r2 = cross(n, dx);
            // Where cloth is pressed together, as in an armpit, the surface turns away from its normal: no folds there.
            float det = dot(dx, r1), most = max(abs(det), .7 * length(cross(dx, dy)));
            return normalize(most * n - sign(det) * (dFdx(h) * r1 + dFdy(h) * r2));
        }

        // A seam: a dark line beside a light thread.
        float seam(float off) { return 1. - .34 * bell(off, 0., 1.5) + .10 * bell(off, 1.8, 1.); }
        // No cloth is pure white: its folds would be overexposed.
        vec3 woven(vec3 c) {
            float light = dot(c, vec3(.3, .6, .1));
            return mix(c, vec3(light), .07) * (.98 - .27 * light);
        }

        // Color and gloss of a man's clothes at a point of the body.
        vec4 worn(vec4 c, vec3 at, bool isNumber) {
            vec3 p = shaped * 1000.;
            float a = abs(p.x);
            if (isNumber) return vec4(woven(c.rgb), .22);
            if (is(0)) {
                c.rgb = woven(c.rgb);
                // The jersey's body is mesh, its yoke and sleeves are smooth, and panels run down its sides.
                float body = smoothstep(803., 801., p.y) * smoothstep(118., 114., a),
                    side = smoothstep(8., 0., abs(p.z + 2.) - 26. + .08 * (p.y - 600.)) * body;
                // Holes smaller than a pixel fade out, or they would flicker.
                float fine = clamp(1.6 - .8 * max(fwidth(p.y), fwidth(p.x) + fwidth(p.z)), 0., 1.);
                float holes = max(0., sin(p.y * 1.5) * sin((abs(p.z) > .7 * a ? p.x : p.z) * 1.5));
                c.rgb *= 1. - body * (.09 + .22 * fine * holes) - .11 * side;
                c.rgb *= seam(p.y - 803.) * step(a, 117.) + step(117., a);
                c.rgb *= mix(1., seam(a - 116. - .10 * (p.y - 740.)), smoothstep(720., 735., p.y));
                // Sweat darkens the chest.
                c.rgb *= 1. - .16 * smoothstep(.45, .75, noise(p * .017 + 5.)) * bell(p.y, 725., 80.);
                // The collar is ribbed.
                float neck = length(vec2(p.x, p.z - 2.));
                c.rgb *= mix(1., .80 + .20 * step(.5, fract(atan(p.x, p.z) * 14.)), smoothstep(60., 57., neck) * step(800., p.y));
                return vec4(c.rgb, mix(.30, .16, body));
            }
            if (is(1)) {
                if (p.y > 577.) {
                    // A leather belt, with loops and a buckle.
                    vec3 leather = vec3(.018) * (1. + .8 * bell(abs(p.y - 587.), 7.5, .8));
                    bool isFrame = a > 11.5 || abs(p.y - 587.) > 6. || a < 1.8;
                    if (p.z > 0. && a < 14.5) return isFrame ? vec4(vec3(.52, .53, .55), .8) : vec4(vec3(.04), .4);
                    if (abs(a - 48.) < 3.2 || abs(a - 84.) < 2.) return vec4(woven(c.rgb) * .8, .1);
                    return vec4(leather, .4);
                }
                c.rgb = woven(c.rgb);
                // Pants have fine ribs from top to bottom, and seams at the fly and over the thighs.
                float ribs = clamp(1.5 - .7 * fwidth(p.x), 0., 1.);
                c.rgb *= 1. - .07 * ribs * step(.5, fract((abs(p.z) > a - 40. ? p.x : p.z) * .34));
                if (p.z > 0.) c.rgb *= (p.y > 522. ? seam(p.x - 2.) : 1.) * seam(p.y - 512. - .22 * a)
                    * (.95 + .05 * smoothstep(0., 3., abs(p.y - 256.)));
                return vec4(c.rgb, .38);
            }
            if (is(2)) {
                // 44 ribs around the shin.
                vec3 shin = mix(ankle, knee, (p.y - ankle.y) / (knee.y - ankle.y));
                float rib = cos(atan(a - shin.x, p.z - shin.z) * 44.), fine = clamp(1.7 - .5 * fwidth(a), 0., 1.);
                c.rgb = woven(c.rgb) * (1. - .15 * fine * smoothstep(.2, -.6, rib));
                return vec4(c.rgb, .1);
            }
            if (is(3) && at.y > 261. && at.y < 293.) return vec4(vec3(.60) * (.86 + .14 * step(.5, fract(at.y * .30))), .08);
            if (is(4)) {
                // The palm is dark. The back has light panels on knuckles and fingers, and a strap at the wrist.
                float back = smoothstep(-2., 3., at.x), along = -at.y;
                vec3 trim = dot(c.rgb, vec3(.33)) > .25 ? c.rgb * .45 : mix(c.rgb, vec3(.45), .62);
                float finger = abs(fract((at.z + 22.5) / 11.2) - .5) * 11.2;
                float panel = smoothstep(3.4, 2.6, finger) * smoothstep(34., 36., along)
                    * (1. - smoothstep(52., 53., along) * smoothstep(60., 59., along));
                panel = max(panel, pad(vec2(at.z, along - 16.), vec2(13., 7.), 2.));
                c.rgb = mix(c.rgb * .55, mix(c.rgb, trim, panel), back);
                c.rgb *= 1. - .35 * smoothstep(4.8, 5.5, finger) * step(34., along) * back;
                if (along < -2.) c = vec4(vec3(.62), .15);
                return vec4(c.rgb, mix(.45, .25, back));
            }
            if (is(5)) {
                // Toe cap and heel shine in the gloves' color; tape lies over the instep, laces cross the tongue.
                float ahead = at.z, aside = abs(a - ankle.x);
                float toe = smoothstep(56., 58., ahead + .10 * aside), heel = smoothstep(-20., -22., ahead);
                vec3 trim = colors[4].rgb, upper = vec3(.60, .595, .58);
                c = vec4(mix(upper, trim, max(toe, heel)), mix(.15, .75, max(toe, heel)));
                float bar = abs(fract((ahead - .6 * p.y) / 17.) - .5);
                if (ahead > 4. && ahead < 39. && aside > 15. && p.y > 12. && bar > .30) c.rgb = trim;
                if (ahead > 2. && ahead < 54. && aside < 10. && p.y > 24.) {
                    c.rgb = mix(trim, vec3(.65), step(.42, abs(fract((ahead + .5 * aside) / 9.) - .5) + .18));
                }
                if (p.y < 7.) c = vec4(vec3(.05), .3);
                return c;
            }
            if (is(7)) {
                // Holes let air in: on the crown, and at the ears.
                float holes = length(vec2(a - 34., p.z - 14.) * vec2(1., .62)) - 3.6;
                holes = min(holes, length(vec2(a - 31., p.z + 30.) * vec2(1., .62)) - 3.6);
                if (p.y < 960.) holes = length(p.yz - vec2(884., -12.)) - 5.;
                c.rgb *= smoothstep(-1., .6, holes);
                return c;
            }
            if (is(3) || is(6)) c.rgb *= mix(vec3(1.05, .93, .90), vec3(.97, 1.02, 1.03), noise(p * .035)) * (.94 + .12 * noise(p * .12));
            if (is(11)) return vec4(vec3(.58), .2);
            return c;
        }

        // Brows, eyes, lips, beard and eye black, painted on the head. colors[14] holds how much beard a man has,
        // whether he wears eye black, and a number that makes the face his own.
        vec4 face(vec4 skin, vec3 looks) {
            vec4 own = fract(looks.z * vec4(7.31, 13.73, 29.17, 51.19)) - .5;
            float x = abs(shaped.x) * 1000., y = shaped.y * 1000., pale = smoothstep(.16, .36, skin.g);
            vec4 c = skin;
            // Dark faces are made lighter than the arms, or they would disappear inside the helmet.
            c.rgb *= mix(1.3, .98, pale);
            // Redder nose and cheeks; folds from the nose to the mouth and under the eyes.
            float cheeks = bell(x, 26., 11.) * bell(y, 886., 9.), nose = bell(x, 0., 8.) * bell(y, 886., 7.);
            c.rgb *= mix(vec3(1.), vec3(1.10, .86, .80), .7 * max(cheeks, nose));
            c.rgb *= 1. - .30 * bell(x - .62 * (880. - y), 12.5 + own.x, 1.7) * smoothstep(864., 870., y) * smoothstep(884., 876., y);
            c.rgb *= 1. - .22 * bell(y + .010 * (x - 17.) * (x - 17.) * -1., 895.5 + own.y, 1.3) * bell(x, 17., 7.);
            c.rgb *= 1. - .75 * bell(x, 4.6 + own.x, 1.7) * bell(y, 880.2, 1.1);
            float grown = smoothstep(884. - 8. * own.z, 868., y), lips = length(vec2(x * (1. + .3 * own.w), (y - 866.5) * 2.5));
            // Some shave their cheeks and keep the beard around the mouth.
            if (own.w > .1) grown *= smoothstep(21., 16., x);
            c.rgb *= 1. - looks.x * grown * smoothstep(10.5, 13.5, lips) * (.72 + .28 * noise(shaped * 1300.));
            c.rgb *= mix(vec3(1.), y > 866.5 ? vec3(.72, .47, .44) : vec3(.92, .62, .58), smoothstep(11.5, 9.5, lips) * .8);
            c.rgb *= 1. - .7 * bell(y - .012 * x * x * (.4 + own.y), 866.5, .7) * smoothstep(12.5, 9.5, x);

            vec2 e = vec2(x - 17.3 - 1.4 * own.x, y - 902.);
            e.y -= (.09 + .08 * own.y) * e.x;
            float lid = max(length(e / vec2(7.9, 3.9 + .8 * own.z)) - 1., (e.y - 1.25 - .5 * own.z + .018 * e.x * e.x - .05 * e.x) * .5);
            c.rgb *= 1. - .45 * smoothstep(1.1, 0., lid);
            c.rgb *= 1. - .40 * bell(e.y + .022 * e.x * e.x, 3.7, .55) * smoothstep(8.5, 5., abs(e.x));
            if (lid < 0.) {
                float iris = length(e - vec2(-.2, .1));
                vec3 shade = own.w < -.15 && pale > .5 ? vec3(.06, .10, .12) : own.w < .1 ? vec3(.050, .034, .013) : vec3(.032, .014, .006);
                c = vec4(mix(shade * (.5 + .3 * iris), vec3(.30, .255, .235), smoothstep(3.2, 3.7, iris)) * smoothstep(1.2, 1.7, iris), .3);
                c.rgb *= (1. - .8 * smoothstep(-.6, 2.2, e.y)) * (1. - .45 * smoothstep(4.5, 7.5, abs(e.x)));
                c.rgb += .42 * smoothstep(.85, .4, length(e - vec2(shaped.x > 0. ? 1. : -1.5, .9)));
            }
            c.rgb *= 1. - .88 * smoothstep(.13, .02, abs(lid - .02)) * smoothstep(-.8, 1., e.y);
            float brow = y - 907.2 - .8 * own.y - (.17 + .12 * own.x) * (x - 6.) - 1.7 * (1. - pow((x - 18.) / 12., 2.));
            c.rgb *= 1. - (.70 + .3 * own.z) * smoothstep(2.7 + own.w, .6, abs(brow)) * smoothstep(5., 9., x) * smoothstep(31., 23., x)
                * (.85 + .15 * noise(vec3(x * 1.6 + y, y * .4, 0.)));
            if (looks.y > 0. && x > 9.5 && x < 25. - 2. * own.x && abs(y - 890.5 + .05 * x) < 2.5) c = vec4(vec3(.012), .2);
            return c;
        }
        // Some men have tattoos: on one arm or both, short or down to the wrist.
        vec3 inked(vec3 skin, float down, float seed) {
            vec3 own = fract(seed * vec3(17.3, 37.9, 71.7));
            if (own.x < .55 || own.y < .6 && (shaped.x > 0.) == (own.y < .3)) return skin;
            float lines = crease(shaped * vec3(34., 34., 52.) + own.z * 40.), fine = crease(shaped * 95. + own.x * 40.);
            float ink = max(smoothstep(.70, .80, lines), .8 * smoothstep(.74, .84, fine)) * smoothstep(96., 100., down)
                * (own.z < .5 ? smoothstep(158., 152., down) : 1.);
            return skin * mix(vec3(1.), vec3(.16, .21, .27), ink * .65);
        }
        #ifdef STADIUM
        // Reflections in a stadium: the grass below, the crowd with a ribbon board in front of it, the sky and the sun.
        vec3 mirrored(vec3 r, vec3 sun, vec3 sunColor, vec3 sky, float clear) {
            vec3 people = sky * (.10 + .22 * noise(vec3(26. * atan(r.x, r.z), 40. * r.y, 0.)) + 1.2 * bell(r.y, .035, .012));
            vec3 seen = mix(people, 1.5 * sky, smoothstep(.33, .39, r.y));
            float spot = max(dot(r, sun), 0.);
            vec3 grass = vec3(.10, .20, .05) * (sky + .3 * sunColor);
            return mix(grass, seen, smoothstep(-.02, .01, r.y)) + 6. * clear * sunColor * smoothstep(.985, .995, spot);
        }
        #else
        // Reflections in a studio: a tall window beside the main light, a long strip behind, and a dark floor.
        vec3 mirrored(vec3 r, vec3 sun, vec3 sunColor, vec3 sky, float clear) {
            vec3 x = normalize(cross(vec3(0., 1., 0.), sun)), y = cross(sun, x);
            float window = smoothstep(.37, .24, abs(dot(r, x) - .05)) * smoothstep(.64, .46, abs(dot(r, y) - .1)) * step(0., dot(r, sun))
                * smoothstep(.010, .026, abs(dot(r, x) - .05));
            vec3 behind = normalize(vec3(-sun.z, 0., sun.x) - vec3(sun.x, 0., sun.z) * .6);
            float strip = smoothstep(.09, .04, abs(r.x * behind.z - r.z * behind.x)) * step(0., dot(r, behind))
                * smoothstep(.75, .5, abs(r.y - .1));
            return window * 5.5 * clear * sunColor / 2.2 + strip * 9. * sky + 1.6 * sky * smoothstep(-.1, .9, r.y);
        }
        #endif
        """;
}
